/*
 * Plays the popup of a god through a running client and compares its labels and locks with the
 * model behind them. The buying tests start in Open, which grants cores and medals before the
 * popup appears, and go on with Tap. Human is looked up at each use, so a check after a tap reads
 * the model as it then is. The last test does without the popup: it writes levels into the
 * account, comes back to the lobby and measures blows in battle.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>A player and his gods, through their popup.</summary>
public sealed class GodTests : JourneyTest
{
    K75CharacterModel Characters => client.Models.mlCharacter;
    K75CharacterData Human => Characters.FindGodFromArea(CharacterArea.HUMAN)!;

    [Fact]
    public void LevelsAndUpgradesAreBoughtAndShow()
    {
        var popup = Open(cores: 10_000, medals: 1000);
        // The texts are kept from before the purchase, so that the checks below can set old
        // against new.
        var (skill, people, attack) = (popup.skillIconViews[1], popup.godHpAndDamageIncreaseRate!.Text, popup.damageValueLabel!.Text);
        Assert.True(skill.lockSprite!.Node.IsActive);
        Assert.Equal("Opens at level 2", skill.skillConditionLabel!.Text);
        // A god and a knight of the same area, since a level of the god has to strengthen both.
        // Their damage is worked out here, before the first tap; level 2 must then give 1.1 times
        // as much.
        K75CharacterData[] humans = [Human, Characters.Knights.First(knight => knight.godArea == CharacterArea.HUMAN)];
        var before = Array.ConvertAll(humans, Strength);

        Tap("Level up");
        Assert.Equal((2, "Lv.2"), (Human.godLv, popup.godLevelLabel!.Text));
        Assert.False(skill.lockSprite.Node.IsActive);
        Assert.Equal(("+0%", "+10%"), (people, popup.godHpAndDamageIncreaseRate.Text));
        Assert.NotEqual(attack, popup.damageValueLabel.Text);
        Assert.Equal(client.Mine(() => K75CharacterUtil.GetUIDisplayDamage(Human)), popup.damageValueLabel.Text);
        Assert.All(humans.Zip(before), one => Assert.Equal(1.1, Strength(one.First) / one.Second, 1e-6)); // as it says
        Tap("+10");
        Assert.Equal(12, Human.godLv);

        Assert.False(popup.upgradeView!.Level!.Node.IsActive);
        Tap("Upgrade");
        // A single upgrade leads to level 1 and this adds ten, hence 11 below.
        Tap("+10");
        Assert.Equal((11, "Lv.11"), (Human.upgradeLv, popup.upgradeView.Level.Text));
        Assert.True(popup.upgradeView.Level.Node.IsActive);

        // The next god has levels of its own, and none of the offers.
        Tap("Wolves");
        Assert.Equal("Lv.1", popup.godLevelLabel.Text);
        Assert.False(client.Mine(() => hand.Sees("+10")));
        // The figure beside the tabs is in nobody's way.
        foreach (var (tab, area) in new[] { ("Fae", CharacterArea.VELISHRY), ("Humans", CharacterArea.HUMAN) })
        {
            Tap(tab);
            Assert.Equal(client.Text($"{Characters.FindGodFromArea(area)!.table!.LocalNameIndex}"), popup.godNameLabel!.Text);
        }

        static double Strength(K75CharacterData one) => one.mainStat.totalDamage.ToDouble();
    }

    [Fact]
    public void WhoeverLacksCoresIsToldSo()
    {
        var popup = Open(cores: 9, medals: 0);
        Tap("Level up");
        Assert.True(client.Mine(() => hand.Sees(client.Text("103"))));
        Assert.Equal(1, Human.godLv);
        // Cores are one short of the price of 10, so the purchase has to stop before the client
        // says anything of it.
        Assert.DoesNotContain("-> GOD_LEVELUP_CORE", client.Said());

        // The exact price is enough, also when it comes in while the popup is open.
        var faint = popup.levelUpBtn!.Price!.Colour;
        Have(PT_STONE_CORE, 10);
        // The colour was read while cores were short; the open popup has to repaint its price by
        // itself.
        Assert.NotEqual(faint, popup.levelUpBtn.Price.Colour);
        Tap("Level up");
        Assert.Equal((2, "Lv.2"), (Human.godLv, popup.godLevelLabel!.Text));
    }

    [Fact]
    public void AtTheHighestLevelThereIsNothingToBuy()
    {
        var popup = Open(cores: 1e12, medals: 1e6);
        // The offer of ten appears after a single purchase, so the loop below needs this one to
        // begin.
        Tap("Level up");
        while (popup.levelUpBtnCon!.IsOpen) Tap("+10");
        // The offer closes when fewer than ten levels are left. With a highest level of 100 the
        // steps would be 2, 12 and so on to 92, which lies within 91 to 99. Single levels cover
        // the rest.
        var highest = client.Mine(() => K75PAM.Instant.GodMaxLevel);
        Assert.InRange(Human.godLv, highest - 9, highest - 1); // ten more would be too many
        while (Human.godLv < highest) Tap("Level up");
        Assert.Equal("MAX", popup.levelUpBtn!.Price!.Text);
        Tap("Upgrade");
        Assert.Equal(1, Human.upgradeLv);
    }

    [Fact]
    public void AHeroAtHisLastLevelIsPromisedNoOther()
    {
        var popup = client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopUpGodLevelBonusInfo>(UI_TYPE.UI_POPUP_GOD_LEVEL_UP_BONUS_INFO))!;
        client.Mine(() => popup.SetData(Human));
        Assert.Contains("rebirth at stage", popup.nextStageInfoLabel!.Text);
        client.Mine(() =>
        {
            // The largest key is the last level that has an entry for a next stage. SetData runs
            // again for the new level and must clear the line it wrote before.
            client.Models.mlGame.SetHeroLevel(K75TableUtil.Instant.dicNextLevelStage.Keys.Max());
            popup.SetData(Human);
        });
        Assert.Equal("", popup.nextStageInfoLabel.Text);
    }

    /// <summary>Levels as a sensible player has them when he first comes to a stage. Nobody raises the hero, but he keeps up.</summary>
    [Theory]
    [InlineData(61, 75, 11, 2, 1)]
    [InlineData(325, 170, 184, 5, 11)]
    [InlineData(1510, 790, 1300, 22, 41)]
    public void TheHerosFirstSkillIsWorthATapOnEveryStage(int stage, int level, int upgrades, int heroLevel, int godLevel)
    {
        (Account.Stage, Account.BestStage, Account.TopStage, Account.HeroLevel) = (stage, stage, stage, heroLevel);
        foreach (var one in Account.Characters)
        {
            if (one.Info.Type == CharacterType.UNIT) (one.GoldLevel, one.UpgradeLevel) = (level, upgrades);
            else if (one.Info.Type == CharacterType.GOD) one.GoldLevel = godLevel;
        }
        // Comes after the levels are written, so that the client returns to the account as it now
        // stands.
        Return();
        OpenLobby();
        var blows = new List<double>();
        // Notes each blow of the first special skill as a share of its target's full health: 30
        // damage against 100 health counts 0.3.
        client.Mine(() => K75UIActionManager.Instant.damage_action_event.Add(blow =>
        {
            if (blow.Skill == K75SkillType.Special1) blows.Add((blow.Damage / ((K75Character)blow.Target).CharAttr.totalHp).ToDouble());
        }));
        for (var god = 0; god < 4; god++)
        {
            client.Mine(() => Characters.SetSelectGod(god));
            // Some strike many, and tough ones feel less: that may happen once.
            Assert.True(Strike() > 0.3 || Strike() > 0.3, $"{god} takes {blows.Sum():0.0000}");
        }

        // Casts the skill once it can hit and returns the shares of all its blows together, so
        // three targets losing 0.2 each make 0.6. Old blows are cleared first, or an earlier cast
        // would count again.
        double Strike()
        {
            blows.Clear();
            game.Until(() =>
            {
                // Asked again and again until a blow lands, as the scene may not be there yet or
                // the skill may not strike at once.
                client.Mine(() => MBattleScene.Instant?.Group.OnUIGodSpecialSkillCkick(0));
                return blows.Count > 0;
            });
            // The first blow ends the wait above; the others of the same cast get half a second to
            // land.
            game.Run(0.5f);
            return blows.Sum();
        }
    }

    /// <summary>
    /// Grants the currencies first, so that the popup opens with them, then shows the human god and
    /// lets half a second pass before anything is tapped.
    /// </summary>
    UI_PopUpGodDetail Open(double cores, double medals)
    {
        Have(PT_STONE_CORE, cores);
        Have(PT_STONE_MEDAL, medals);
        var popup = client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopUpGodDetail>(UI_TYPE.UI_GOD_DETAIL_POPUP))!;
        client.Mine(() => popup.SetData(Human, isReset: false));
        game.Run(0.5f);
        return popup;
    }
}
