using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Follows a bone of the figure above, and shows its trail while certain animations play.</summary>
public sealed class K75BoneFollower : Component
{
    // Layouts set these.
    public Node? Trail;
    public string bone = "";
    public bool attack, death, hit, idle, move, skill;

    Figure? figure;
    K75MonoSpine? spine;
    K75MonoEffect? driver;

    protected override void OnCreated()
    {
        figure = Node.GetAbove<Figure>();
        (spine, driver) = (figure?.Node.GetOrAdd<K75MonoSpine>(), Node.GetOrAdd<K75MonoEffect>());
    }

    protected override void OnLateFrame()
    {
        spine?.Carry(driver!, bone, -1);
        Trail.Show(figure?.Animation switch
        {
            "attack" => attack,
            "death" => death,
            "hit" => hit,
            "idle" => idle,
            "move" => move,
            "skill" => skill,
            _ => false,
        });
    }
}
