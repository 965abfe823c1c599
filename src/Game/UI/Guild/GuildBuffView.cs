/*
 * Fills one row of the guild's study list. GuildBuffFrame's list calls SetData, which draws the
 * present effect and then either the mark of the top level or the price and gain of the next. The
 * row keeps the study it was given, so that OnLearn can hand it to GuildBuffFrame.AskForLevel,
 * where office and points are checked.
 */
using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Something that the guild learns, what it does already, and the next level with its price.</summary>
public sealed class GuildBuffView : UIViewBase
{
    // Bound by name from the layout.
    public UISprite? BuffIcon;
    public UILabel? NameLabel, LevelLabel, Value, DescLabel;
    public UIButtonLayoutController? LevelUpBtn;
    public Node? MaxLevelGO;

    GuildBuffData buff = new();

    public void SetData(GuildBuffData buff)
    {
        this.buff = buff;
        BuffIcon.SetSprite(buff.IconName);
        NameLabel.SetText(buff.Name);
        DescLabel.SetText(buff.Desc);
        LevelLabel.SetText(GeneralUtils.LevelString(buff.CurrentLevel));
        var percent = Percent(buff.CurrentLevel);
        Value.SetText(percent > 0 ? Signed(percent) : "");

        var isTop = buff.CurrentLevel >= buff.MaxLevel;
        MaxLevelGO.Show(isTop);
        LevelUpBtn.Show(!isTop);
        if (isTop) return;
        // Keyed by the level the guild leaves, not the one it reaches, just as in
        // GuildBuffFrame.CanPay.
        var cost = buff.DicLevelUpRebirthPointCost.GetValueOrDefault(buff.CurrentLevel);
        LevelUpBtn?.SetPrice(K75CommonUtil.GetUIDisplay1000Mark(cost, DamagePointType.Point1, needOnlyNaturalNum: false),
            Guild.MyGuild?.BuffRebirthPoint >= cost);
        // The gain, not the new total: 5% now and 7.5% next reads "+2.5%". A level missing from
        // the table counts as 0.
        LevelUpBtn?.Label.SetText(Signed(Percent(buff.CurrentLevel + 1) - percent));
    }

    float Percent(int level) => buff.DicBuffValuePercent.GetValueOrDefault(level);
    static string Signed(float percent) => string.Create(CultureInfo.InvariantCulture, $"+{percent:0.##}%");

    void OnLearn() => GuildBuffFrame.AskForLevel(buff);
}
