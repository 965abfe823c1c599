namespace Hourgate.Game;

/// <summary>A screen behind one of several tabs, such as those of the lobby.</summary>
public class UITabMenuMonoBase : UI_MonoBase
{
    /// <summary>For whoever opened the tab; the tab runs it when it is hidden.</summary>
    public Action? onDisableEvent { get; set; }

    /// <summary>Whether this tab is the chosen one.</summary>
    public bool isActive { get; internal set; }

    /// <summary>Whether a battle goes on there, which the player has to end before he leaves.</summary>
    public bool IsFighting { get; protected set; }

    /// <summary>The tab was chosen, or the tabs are being set up.</summary>
    public virtual void Init() { }

    /// <summary>Another tab is about to be shown.</summary>
    public virtual void DeActivate() { }

    /// <summary>The tab was tapped while it was open.</summary>
    public virtual void OnReOpenTab() { }

    public virtual void OnRefresh() { }

    /// <summary>The back key was pressed; answers whether the tab had a use for it.</summary>
    public virtual bool GoBack() => false;
}
