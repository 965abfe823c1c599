using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>For developers: plays the pieces of music, each once, and chooses whose sounds are tested.</summary>
public sealed class UI_PopupSoundTest : UI_PopupBase
{
    const int FirstCharacter = 5301;

    static readonly string[] soundBtnName = ["Sword", "Hammer", "Spear", "Bow", "Staff", "Fireball", "Frost", "Thunder", "Healing", "Horn"];

    // Bound by name from the layout. Their buttons are as many as there are sounds.
    public Node? Sound, BGM;

    protected override void OnStartUI()
    {
        Fill(Sound, place => soundBtnName[place], (place, name) =>
        {
            Journey.soundTestCharId = FirstCharacter + place;
            Tell(name);
        });
        Fill(BGM, place => $"BGM_{place + 1:D2}", (_, name) =>
        {
            Host.Sounds.StopMusic(fade: 0); // or the piece that plays wouldn't begin anew
            JukeBox.Instant.PlayBgm(name, loop: false);
            Tell(name);
        });
    }

    static void Fill(Node? row, Func<int, string> nameOf, Action<int, string> onClick)
    {
        foreach (var (place, button) in (row?.GetAllBelow<UIButton>(hidden: true) ?? []).Index())
        {
            var name = nameOf(place);
            button.Node.GetBelow<UILabel>().SetText(name);
            button.OnClick(() => onClick(place, name));
        }
    }

    static void Tell(string name) => Toast("{0}을 선택하였습니다.", name);
}
