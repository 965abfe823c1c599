using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The row in which medals raise a knight or a god. It stands on the layout piece "medal-upgrade".</summary>
public sealed class MedalUpgradeView : UIViewBase
{
    readonly Subscriptions events = new();
    K75CharacterData? character;

    // Bound by name from the layout piece.
    public UILabel? Level;
    public UIButtonLayoutController? Buy;
    public UILevelUpButtonContoller? Quick;
    public UIEffectPlayer? Gain;
    public Node? Guide;

    /// <summary>Medals have raised whom the row shows.</summary>
    public Handlers Raised { get; } = new();

    /// <param name="needGuide">A hand points at the button until the player has followed it.</param>
    public void SetData(K75CharacterData character, bool needGuide = false)
    {
        if (character != this.character) Quick?.SetOpen(false, character.serialId, isInstantly: true);
        this.character = character;
        Guide.Show(needGuide);
        Show(character);
    }

    protected override void OnEnabled()
    {
        events.Add(NetworkEvent.Instance.On<rs_char_levelup_dragonstone>(), OnAnswer);
        // An upgrade whose answer was lost with the line shows with the next login.
        events.Add(NetworkEvent.Instance.On<rs_login_complete>(), _ => { if (character != null) Show(character); });
        events.Add(Money.money_update_event, (type, _) => { if (type == CurrencyType.PT_STONE_MEDAL && character != null) Show(character); });
    }

    protected override void OnDisabled() => events.RemoveAll();

    void Show(K75CharacterData character)
    {
        Level.SetText($"Lv.{character.upgradeLv:n0}");
        Level.Show(character.upgradeLv != 0);
        var price = K75CharacterUtil.GetStoneByLevelUpCount(character, 1);
        if (price <= 0) Buy?.SetBtnMax(); // the tables end here
        else Buy?.SetPrice(K75CommonUtil.GetUIDisplay1000Mark(price, DamagePointType.Point2, needOnlyNaturalNum: true), K75CharacterUtil.isPossibleStoneLevelUp(character, 1));
    }

    // The rule tells the player what is missing.
    void OnBuy() => Upgrade(character?.serialId ?? 0, 1);

    void Upgrade(long serial, int count)
    {
        if (K75CharacterUtil.GetCharacterData(serial) is { } target) K75CharacterUtil.Net_Rq_CharacterDragonStone_Level_Up(target, count);
    }

    void OnAnswer(rs_char_levelup_dragonstone answer)
    {
        if (answer.result != 0 || character is not { } raised || answer.serialno != raised.serialId) return;
        var isGuided = Guide?.ActiveSelf == true;
        Guide.Show(false);
        Show(raised);
        Gain?.PlayEffect();
        var step = K75CharacterUtil.GetCanStoneLevelUpCount(raised, out _);
        Quick?.SetOpen(true, raised.serialId);
        Quick?.SetButtonConData(isGuided, Offer(K75PAM.Instant.MBCharacterDragonStoneUpgradeUnit), Offer(K75PAM.Instant.MBCharacterDragonStoneUpgradeUnit_v2));
        Raised.Call(this);

        // The parameters are the least and the most levels of a button.
        LevelUpOffer Offer(Func<int, int> levels)
        {
            var price = K75CharacterUtil.GetMaxStoneLevelUpStep(raised, step, out var count, levels(1));
            return new(Math.Min(count, CCoreStatus_Manager.Instance.GetInfoSize() - raised.upgradeLv), new(price), levels(0));
        }
    }
}
