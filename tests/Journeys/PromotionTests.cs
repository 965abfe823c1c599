/*
 * Plays promotions and awakenings through the popups and compares the client's knight with the
 * account on the server. A test first sets up the server's side with Own, Promoted and Gain, in
 * that order where it needs them, then opens the knight's popup with Open and goes on with Choose,
 * Press and Tap. Several tests press twice before an answer arrives, to show that one step is paid
 * once. Top both fetches the topmost popup and asserts its type.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>A player who promotes and awakens a knight, from the knight's own popup on.</summary>
public sealed class PromotionTests : JourneyTest
{
    /// <summary>
    /// Her row before any promotion. Held finds her by the last three digits, so 2025 is still her.
    /// </summary>
    const int Ilara = 1025;

    K75CharacterModel Knights => client.Models.mlCharacter;

    [Fact]
    public void ThreeGiveSoulStonesAndOneStepsOutInANewOutfit()
    {
        var givers = OfGrade(2, 3);
        // The promotion takes 80 of her own stones and 20 from each of two givers, so the third
        // giver, with 19, is one short.
        Own((Ilara, 81), (givers[0], 20), (givers[1], 25), (givers[2], 19));
        var knight = Open();
        Tap("Promote");
        // The first tap opens the promotion from the knight's popup; this one tries it with no
        // givers chosen and is refused.
        Tap("Promote");
        Assert.True(Sees(client.Text("115")));
        Assert.Equal("button-disabled", Face(Top<UI_PopUpPromotion>().standardPromBtn));

        Choose(1, givers[0]);
        Choose(2, givers[0]); // gives his already
        Choose(2, givers[2]); // lacks one
        Assert.True(Sees(client.Text("104")));
        Choose(2, givers[1]);
        Assert.Equal("button-gold", Face(Top<UI_PopUpPromotion>().standardPromBtn));
        var before = knight.mainStat.totalDamage;
        client.Mine(() =>
        {
            // Both taps fall into one moment of the client, before any answer can arrive.
            hand.Tap("Promote");
            hand.TryTap("Promote"); // before the answer
        });
        game.Run(0.3f);
        var popup = Top<UI_PopupSuccessPromotion>();
        Assert.Equal(["knight-25", "knight-25-promoted"], Figures(popup));
        game.Run(1);
        // The stones left are 81 - 80 = 1, 20 - 20 = 0 and 25 - 20 = 5; the refused giver keeps
        // his 19. A second payment would show here and in the requests counted below.
        Assert.Equal((2, 1, 0, 5, 19), (knight.promotionLv, Stones(Ilara), Stones(givers[0]), Stones(givers[1]), Stones(givers[2])));
        Assert.Single(client.Said(), "-> KNIGHT_PROMO_GRADEUP");
        Assert.True(knight.mainStat.totalDamage > before);
        Assert.Equal(client.Mine(() => K75CharacterUtil.GetUIDisplayDamage(knight)), popup.Attack!.To!.Text);
        Assert.True(Sees("A new outfit!"));
        Tap("OK");
        Assert.Equal("Advanced 2/8", Top<UI_PopUpCharacterDetail>().charPromotionLabel!.Text);
    }

    /// <summary>Also where a patch wants none of their soul stones.</summary>
    [Fact]
    public void WhoHasNeverComeGivesNothing()
    {
        List<int> chosen = [];
        var stranger = OfGrade(2, 1)[0];
        // With no soul stones required, any amount would do, so only the fact that she isn't held
        // can refuse her.
        client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopUpSelectPromotionMaterial>(UI_TYPE.UI_SELECT_PROMOTION_MATERIAL)!
            .SetData(grade: 2, requireSoulStone: 0, [], giver => chosen.Add(giver.Index)));
        game.Run(0.5f);
        Press(Top<UI_PopUpSelectPromotionMaterial>().Knights!.Node.GetAllBelow<CharacterMaterialView>().First(view => view.Giver?.Index == stranger).Node);
        Assert.Empty(chosen);
        Assert.True(Sees(client.Text("104")));
    }

    [Fact]
    public void AfterTheLastPromotionTicketsAwakenHim()
    {
        Own((Ilara, 0));
        Promoted(6);
        Gain(PT_AWAKENING_STONE, 99);
        // The awakening costs 100 stones and 10 tickets: with 99 stones it is refused before any
        // question, and after one more it leaves 0 and 2.
        Gain(PT_PROMO_SPECIALTICKET, 12);
        var knight = Open();
        Tap("Awaken");
        var popup = Top<UI_PopUpAwaking>();
        Press(popup.specialBtn!.Node);
        Assert.True(Sees(client.Text("121")));
        Assert.Empty(client.Boxes);

        Gain(PT_AWAKENING_STONE, 1);
        Press(popup.specialBtn.Node);
        client.Accept();
        game.Run(1.5f);
        Assert.Equal((1, 7), (knight.awakeningLv, knight.grade));
        Assert.Equal((0, 2), (client.Models.mlMoney.GetValue(PT_AWAKENING_STONE), client.Models.mlMoney.GetValue(PT_PROMO_SPECIALTICKET)));
        Assert.Equal("1,850", Top<UI_PopupSuccessAwakening>().MaxLevel!.To!.Text);
    }

    [Fact]
    public void SoulStonesAwakenHimToo()
    {
        // Takes three because Ilara may be among them; two are left either way.
        var others = OfGrade(5, 3).Where(row => row != Ilara).Take(2).ToArray();
        Own((Ilara, 160), (others[0], 160), (others[1], 160));
        Promoted(6);
        Gain(PT_AWAKENING_STONE, 100);
        Gain(PT_PROMO_SPECIALTICKET, 10);
        var knight = Open();
        Tap("Awaken");
        var popup = Top<UI_PopUpAwaking>();
        Choose(1, others[0]);
        Assert.Equal(("button-price-disabled", Colour.FromRgb(0xfffaf0)), (Face(popup.standardBtn), popup.standardBtn!.Price!.Colour)); // the stones would do
        Choose(2, others[1]);
        Assert.Equal("button-price-gold", Face(popup.standardBtn));
        // Holds the answer back, so that the second button is pressed while the first awakening is
        // still open.
        game.Type("late 1");
        Press(popup.standardBtn!.Node);
        Press(popup.specialBtn!.Node); // which would pay for the next one
        Assert.Empty(client.Boxes);
        game.Run(2);
        // The level is 1 and not 2, and 160 stones went from her and from the giver.
        Assert.Equal((1, 0, 0), (knight.awakeningLv, Stones(Ilara), Stones(others[1])));
    }

    /// <summary>Nobody sells it at present, so the test brings out the button.</summary>
    [Theory]
    [InlineData(false, 0, "ticket-promotion", "105")]
    [InlineData(false, 9, "ticket-promotion", "")]
    [InlineData(true, 9, "ticket-raid", "143079")]
    public void TicketsPromoteWhoeverIsntFromTheRaids(bool isFromRaids, int tickets, string icon, string refusal)
    {
        var row = isFromRaids ? client.Mine(() => K75TableUtil.Instant.dicAllLibraryCharacters.Values.First(knight => knight.table!.Region == CharacterRegionType.RAID).tableIndex) : Ilara;
        // No soul stones, so that only the tickets can pay.
        Own((row, 0));
        Gain(PT_PROMO_SPECIALTICKET, tickets);
        var knight = client.Mine(() => Knights.FindHoldCharacter(row))!;
        // Read before the promotion, since afterwards it may be the price of the next step.
        var price = client.Mine(() => K75CharacterUtil.GetNeedSpecialPromoTicketCount(knight));
        client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopUpPromotion>(UI_TYPE.UI_PROMOTION_POP_UP)!.SetData(knight));
        game.Run(0.5f);
        var popup = Top<UI_PopUpPromotion>();
        Assert.Equal(icon, popup.specialTicketSprite!.SpriteName);
        Assert.False(popup.specialPromoBtn!.Node.IsActive || popup.specialRaidPromoBtn!.Node.IsActive);
        client.Mine(() => popup.specialPromoBtn.Show());
        game.Run(0.1f);
        Press(popup.specialPromoBtn.Node);
        // A lack of tickets is told only after the question is accepted; a knight from the raids
        // is refused without one.
        if (!isFromRaids) client.Accept();
        if (refusal != "") Assert.True(Sees(client.Text(refusal)));
        game.Run(1);
        // Promoted to 2 and the price paid, or still 1 with all tickets left.
        Assert.Equal(refusal == "" ? (2, tickets - price) : (1, tickets), (knight.promotionLv, (int)client.Models.mlMoney.GetValue(PT_PROMO_SPECIALTICKET)));
    }

    /// <summary>Later promotions keep the knight's rank, by which the server tells an old request.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the answer is lost, and the popup still shows the step that he has taken
    public void OnePromotionIsPaidOnceHoweverLateItsAnswer(bool isLost)
    {
        var givers = OfGrade(3, 2);
        Own((Ilara, 900), (givers[0], 900), (givers[1], 900));
        Promoted(2);
        var knight = Open();
        Tap("Promote");
        var popup = Top<UI_PopUpPromotion>();
        ChooseAll();
        game.Type("late 3");
        client.Mine(() => hand.Tap("Promote"));
        if (isLost)
        {
            game.Run(0.2f);
            // The request has had 0.2 seconds to reach the server, but its late answer is lost
            // with the line. The delay is then lifted, so that the return isn't slowed as well.
            game.Type("drop all");
            game.Type("late 0");
            game.Run(15);
        }
        else
        {
            client.Mine(() =>
            {
                // Closes the popup and opens it again from the knight's own while the first answer
                // is under way, then tries a second promotion. ChooseAll still fills the views of
                // the first popup, so it must be the same object that opens again.
                Popups.RequestClosePopUpUI(popup.uiType, closeImmediately: true);
                hand.Tap("Promote");
            });
            ChooseAll();
            client.Mine(() => hand.TryTap("Promote"));
            game.Run(5);
        }
        // One step from 2 to 3, on the client and on the server. A request taken twice would give
        // 4.
        Assert.Equal((3, 3), (knight.promotionLv, Held(Ilara).Promotion));
        Assert.False(popup.Node.IsActive);
        if (isLost) Top<UI_PopUpCharacterDetail>();
        else Assert.NotEqual("0", Top<UI_PopupSuccessPromotion>().Attack!.From!.Text);

        // Fills the places directly, without the list of givers: the first giver goes to place 1
        // and the second to 2, while place 0 is left alone.
        void ChooseAll() => client.Mine(() =>
        {
            foreach (var (place, row) in givers.Index()) popup.charViews[place + 1].SetData(CCharacter_Manager.Instance.GetInfo(row)!, 1);
        });
    }

    /// <summary>Grade 4 has one promotion less, and no awakening.</summary>
    [Theory]
    [InlineData(Ilara, 6, true)]
    [InlineData(1017, 5, false)]
    public void TheStepsThatAKnightCanTakeAreTold(int row, int steps, bool awakens)
    {
        var popup = client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopupKnightPromoInfo>(UI_TYPE.UI_POPUP_KNIGHT_PROMO_INFO))!;
        client.Mine(() => popup.SetData(K75TableUtil.Instant.dicAllCharacters[row], tabIndex: 0));
        game.Run(0.5f);
        Assert.Equal(steps, popup.promoStepExplan.Count(view => view.Node.IsActive));
        Assert.Equal(awakens, Sees("Awakenings"));
        if (!awakens) return;
        Tap("Awakenings");
        Assert.True(popup.awakeInfoObj!.Node.IsActive);
    }

    /// <summary>The player has these, and so many soul stones of each.</summary>
    void Own(params (int Row, int Stones)[] knights)
    {
        // Writes straight into the server's account, so Return has to come at the end for the
        // client to learn of it. A knight whom he has already isn't given again, and the stones
        // are set, not added, so 0 takes them away.
        game.Server.Host.Enter();
        foreach (var (row, stones) in knights)
        {
            var answers = game.Server.Visitors.Single().Subject<KnightAnswers>();
            if (!answers.Has(row)) answers.Give(row);
            Held(row).SoulStones = stones;
        }
        Return();
    }

    void Promoted(int promotion)
    {
        // Needs a call of Own before it, or Held finds nobody. The row becomes 2025 for any
        // promotion, since the rank and the outfit are kept apart.
        var knight = Held(Ilara);
        (knight.Promotion, knight.Row) = (promotion, Ilara + 1000);
        Return();
    }

    void Gain(CurrencyType type, double amount)
    {
        Account.Gain(type, amount);
        // Hands the client the server's total and not the amount, so that 99 and then 1 make 100
        // on both sides.
        client.Mine(() => client.Models.mlMoney.SetValue(type, Account.Has(type), permitSetGold: false));
    }

    /// <summary>
    /// A knight's row changes by thousands with his outfit: 1025 finds 1025, 2025 or 3025, and
    /// nothing outside that range. It throws if he isn't held or is held twice.
    /// </summary>
    HeldCharacter Held(int row) => Account.Characters.Single(one => one.Row % 1000 == row % 1000 && one.Row is > 1000 and < 4000);
    int Stones(int row) => client.Mine(() => Knights.GetCharacterSoulStoneAmount(row));

    /// <summary>
    /// The first ones in the table's order, fewer if there aren't so many. ToArray runs the query
    /// while the client's tables are still at hand.
    /// </summary>
    int[] OfGrade(int grade, int count) =>
        client.Mine(() => K75TableUtil.Instant.dicAllLibraryCharacters.Values.Where(knight => knight.grade == grade).Take(count).Select(knight => knight.tableIndex).ToArray());

    /// <summary>
    /// Answers the client's own object, so a test sees later promotions in it without asking again.
    /// </summary>
    K75CharacterData Open()
    {
        var knight = client.Mine(() => Knights.FindHoldCharacter(Ilara))!;
        client.Mine(() => UI_PopUpCharacterDetail.Open(knight));
        game.Run(0.5f);
        return knight;
    }

    void Choose(int place, int row)
    {
        // A place is pressed only while the step's popup is on top. After a refusal the list of
        // givers is still open, and the next choice is made there for the place picked before.
        if (client.Mine(() => Popups.OpenPopupList[^1]) is KnightStepPopup popup) Press(popup.charViews[place].Node);
        Press(Top<UI_PopUpSelectPromotionMaterial>().Node.GetAllBelow<CharacterMaterialView>().Single(view => view.Giver?.Index == row).Node);
    }

    /// <summary>
    /// Tells by its picture whether a button looks usable.
    /// </summary>
    static string? Face(UIButtonLayoutController? button) => button!.Button.NormalSprite;
    static List<string?> Figures(UI_PopupSuccessPromotion popup) => [.. new[] { popup.OldSelf, popup.NewSelf }.Select(self => self!.Node.Get<Figure>()!.FigureName)];

    /// <summary>
    /// The type must match exactly, so a call without use of its result is a check too.
    /// </summary>
    T Top<T>() where T : UI_MonoBase => Assert.IsType<T>(client.Mine(() => Popups.OpenPopupList[^1]));

    void Press(Node node)
    {
        client.Mine(() => hand.Tap(node));
        game.Run(0.5f);
    }
}
