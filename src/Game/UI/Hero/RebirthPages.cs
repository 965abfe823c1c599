namespace Hourgate.Game;

/// <summary>How rebirths work.</summary>
public sealed class UI_PopupHeroRebirthInformation : UI_PopupBase;

/// <summary>Tells a newcomer, after his first rebirth, what it was for.</summary>
public sealed class UI_PopupHeroFirstRebirthSuccess : UI_PopupBase;
