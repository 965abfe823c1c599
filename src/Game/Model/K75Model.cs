namespace Hourgate.Game;

/// <summary>One subject of the player's state, such as money or knights.</summary>
public abstract class K75Model
{
    /// <summary>Runs when another scene is entered.</summary>
    public virtual void ChangeScene(SceneType scene) { }
}
