using Hourgate.Engine;
using static Hourgate.Game.K75CharacterUtil;

namespace Hourgate.Game;

/// <summary>Buys a knight his next step with soul stones: his own, and those of others whom the player chooses.</summary>
public abstract class KnightStepPopup : UI_PopupBase
{
    // Bound by name from the layout.
    public KnightCardView? Portrait;
    public UILabel? nameLabel;
    public CharacterMaterialView[] charViews = []; // the knight himself first

    List<SoulStonePrice> prices = [];
    (BigDecimal Damage, BigDecimal Hp) before;
    (int Promotion, int Awakening) stepFrom; // as far as the knight has come where the popup shows him

    protected K75CharacterData? Knight { get; private set; }

    bool HasRisen => Knight is { } knight && (knight.promotionLv, knight.awakeningLv) != stepFrom;

    public void SetData(K75CharacterData knight)
    {
        (Knight, stepFrom) = (knight, (knight.promotionLv, knight.awakeningLv));
        nameLabel.SetText(K75Text.Get(knight.table?.LocalNameIndex ?? 0));
        Portrait?.SetData(knight);
        prices = ShowStep(knight);
        foreach (var (place, view) in charViews.Index())
        {
            view.Show(place < prices.Count);
            if (place >= prices.Count) continue;
            if (place == 0) view.SetData(prices[0].Knight, prices[0].Stones);
            else view.SetEmpty(prices[place].Knight, prices[place].Stones);
        }
        ShowButtons(knight);
    }

    protected override void OnEnableUI() =>
        // The answer was lost with the line, but the step is paid for.
        Events.Add(NetworkEvent.Instance.On<rs_login_complete>(), _ => { if (HasRisen) Leave(); });

    /// <summary>Tells what the next step changes, and returns the soul stones that it takes.</summary>
    protected abstract List<SoulStonePrice> ShowStep(K75CharacterData knight);

    /// <summary>Lets the buttons look as if they worked where they do. Called again whenever the player has chosen somebody.</summary>
    protected abstract void ShowButtons(K75CharacterData knight);

    /// <summary>Those who give their soul stones; none if somebody is missing, or has too few.</summary>
    protected List<long>? FindGivers()
    {
        var views = charViews.Take(prices.Count).ToList();
        return views.Count > 0 && views.All(view => view.IsPossiblePromotion)
            ? views.ConvertAll(view => Characters.FindHoldCharacter(view.Giver!.Index)!.serialId) : null;
    }

    /// <summary>Asks for the step, if the knight hasn't taken it yet.</summary>
    protected void Ask(Action<K75CharacterData> send)
    {
        if (HasRisen || Knight is not { } knight) return;
        before = (knight.mainStat.totalDamage, knight.mainStat.totalHp);
        send(knight);
    }

    /// <summary>An answer has come: makes way for the celebration if the knight has risen.</summary>
    protected void OnAnswer(int result, long serial, UI_TYPE celebration)
    {
        if (result != 0 || Knight is not { } knight || knight.serialId != serial) return;
        Leave();
        Popups.RequestOpenPopUpUI<UI_PopupSuccessPromotion>(celebration)?.SetData(knight, before.Damage, before.Hp);
    }

    void Leave()
    {
        foreach (var type in new[] { UI_TYPE.UI_SELECT_PROMOTION_MATERIAL, uiType })
            Popups.RequestClosePopUpUI(type, closeImmediately: true, isMuteCloseSound: true);
    }

    void HandleOnClickSelectBtn()
    {
        if (UIButton.Current?.Node.Get<CharacterMaterialView>() is not { } view || Array.IndexOf(charViews, view) is not (>= 0 and var place)) return;
        var (wanted, stones) = prices[place];
        Popups.RequestOpenPopUpUI<UI_PopUpSelectPromotionMaterial>(UI_TYPE.UI_SELECT_PROMOTION_MATERIAL)
            ?.SetData(wanted.Rank, stones, [.. charViews.Select(other => other.Giver).OfType<BS_BASE_CHARACTER>()], giver =>
            {
                view.SetData(giver, stones);
                if (Knight != null) ShowButtons(Knight);
            });
    }
}
