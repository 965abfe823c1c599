/*
 * Fills the open pages of one secret file and requests its next level. SetData keeps the record,
 * then looks up the level after the current one; whether it exists decides between the level-up
 * button and the marks for a finished or sealed file, and ShowLines writes the effects. The
 * level-up handler works from the kept record and only sends a request: the popup calls SetData
 * again once the answer is in.
 */
using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What stands in a secret file: its knights, what its lines give to all, and the dust that makes them worth more.</summary>
public sealed class SecretFileBody : Component
{
    static readonly Colour earned = Colour.FromRgb(0xa3e07f), ahead = Colour.FromRgb(0xcfc8dc), bright = Colour.FromRgb(0xfffaf0);

    // Bound by name from the layout.
    public SecretFileCharItem[] knights = [];
    public UILabel? descLabel;
    public ChangeView? Level;
    public ChangeView[] Lines = [];
    public UIButtonLayoutController? levelUpBtnObj;
    public Node? maxBtnObj, lockBtnObj;

    static double Dust => Money.GetValue(CurrencyType.PT_SECRET_DUST);

    public SecretFileRecord? File { get; private set; }

    public void SetData(SecretFileRecord file)
    {
        File = file;
        // Slots past the file's count get index 0, and an item hides itself when its index finds
        // no knight.
        for (var i = 0; i < knights.Length; i++) knights[i].SetData(i < file.TotalCollectCount ? file.Table.Target_Index[i] : 0);
        descLabel.SetText(file.SumRankValue > 0 ? K75Text.Get("1300540", file.SumRankValue, K75SecretFileModel.GetPromoSysValue(file.SumRankValue)) : K75Text.Get("secret.promotions"));
        // Null stands for a sealed file as well as for the last level, so IsOpen has to tell the
        // two apart below.
        var next = file.IsOpen ? K75SecretFileModel.GetSecretFileLevel(file.Table.Index, file.Level + 1) : null;
        if (next != null) Level?.SetData($"{file.Level}", $"{file.Level + 1}");
        else Level?.SetData(file.IsOpen ? $"{file.Level}" : K75Text.Get("1300546"));
        ShowLines(file, isLast: next == null);
        levelUpBtnObj.Show(next != null);
        maxBtnObj.Show(file.IsOpen && next == null);
        lockBtnObj.Show(!file.IsOpen);
        if (next != null) levelUpBtnObj?.SetPrice(K75CommonUtil.GetUIDisplay1000Mark(next.Need_Material, DamagePointType.Point2, needOnlyNaturalNum: true), next.Need_Material <= Dust);
    }

    void ShowLines(SecretFileRecord file, bool isLast)
    {
        var factor = K75SecretFileModel.GetPromoSysValue(file.SumRankValue);
        // Without a next level both sides read the current one, so an unlocked line gets the same
        // value twice; otherwise level 3 is set against level 4.
        var (now, next) = (file.GetBuffData(file.Level), file.GetBuffData(isLast ? file.Level : file.Level + 1));
        for (var i = 0; i < Lines.Length; i++)
        {
            Lines[i].Show(now.BuffIndex?.ElementAtOrDefault(i) > 0);
            if (!Lines[i].Node.ActiveSelf) continue;
            var promotion = now.Require_PromoLevel![i];
            var isUnlocked = file.UnlockSetEffect(promotion);
            Lines[i].Label.SetText(K75Text.Get(now.Buff_Sys_Local![i]));
            // Order matters: a sealed file pales its lines whatever their promotion, and promotion
            // 1 stays bright even when unlocked.
            Lines[i].Label.SetColour(!file.IsOpen ? ahead : promotion == 1 ? bright : isUnlocked ? earned : ahead);
            Lines[i].To.SetColour(file.IsOpen ? bright : ahead);
            var type = CSysEffect_Manager.Instance.GetInfo(now.BuffIndex![i])?.SysType ?? SysEffectType.NONE;
            if (isUnlocked) Lines[i].SetData(Percent(type, now.BuffValue![i]), Percent(type, next.BuffValue![i]));
            else Lines[i].SetData(K75Text.Get("1300547", RankView.WordOf(promotion)));
        }

        // The sign comes from the kind of effect, not from the number: 1250 reads +1,250%, or
        // -1,250% for a discount.
        string Percent(SysEffectType type, float value) =>
            string.Create(CultureInfo.InvariantCulture, $"{(GeneralUtils.IsDiscount(type) ? '-' : '+')}{GeneralUtils.EffectInWords(type, factor * value):#,0.#}%");
    }

    void OnClickLevelUPBtn()
    {
        if (File is not { } file || K75SecretFileModel.GetSecretFileLevel(file.Table.Index, file.Level + 1) is not { } next) return;
        if (next.Need_Material > Dust) Toast("1300551");
        else if (Session.On_rq_secretfile_levelup(file.Table.Index, file.Level, next.Need_Material)) GeneralUtils.PlaySecretFileSound(2);
    }

    void OnClickLockBtn() => Toast("1300552");
}
