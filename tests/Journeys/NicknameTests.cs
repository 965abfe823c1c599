/*
 * Tests how a player gets his first name on the title's page and how he later pays for another in
 * a popup. Names are typed and buttons tapped as a player would, and then the account's name, its
 * diamonds, the toasts and the boxes are compared. Open gives server and client the same sum
 * before it shows the popup, and Write and Type fill its field. Several tests delay the answer or
 * cut the line, to see that one wish is paid once.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Engine;
using Xunit;

namespace Hourgate.Tests.Journeys;

public sealed class NicknameTests : JourneyTest
{
    public NicknameTests() => client.Mine(() => Popups.DestroyAllChildren()); // the greeting

    static int Price => K75PAM.Instant.NicknameChangeCost;
    double Diamonds => Account.Has(CurrencyType.PT_DIAMOND);

    /// <summary>
    /// Blanks are dropped wherever they stand, the wide and the non-breaking one too. What is left
    /// is then judged: a single letter is refused with the same text as nothing at all.
    /// </summary>
    [Theory]
    [InlineData(" T i m o ", "Timo", "")]
    [InlineData("\u3000Ti\u00a0mo", "Timo", "")]
    [InlineData("[SYSTEM]", "", "183009")]
    [InlineData("Marigold", "", "183004")] // an invented player
    [InlineData("   T   ", "", "183010")]
    [InlineData("        ", "", "183010")]
    public void ANewPlayerGetsTheNameThatHeWritesOrHearsWhyNotAndWritesAnother(string written, string name, string refusal)
    {
        var page = client.Mine(() => AssetObject.CreateGameObject("Scenes/Title/Nickname.prefab")!);
        game.Step();
        Type(written);
        hand.Key(Key.Enter);
        game.Run(0.1f);
        Assert.Equal(name, Account.Nickname);
        Assert.Equal(refusal == "" ? "" : client.Text(refusal, 2), Toast);
        Assert.Equal(name == "", page.FindDeep("Entry")!.IsActive);
        if (name == "")
        {
            // Typing adds to what the field holds, so the refused name has to go first.
            client.Mine(() => page.GetBelow<UITextField>()!.Text = "");
            // Name takes the new value as well, so that the check of the label below serves both
            // ways through the test.
            Type(name = "Rowan");
            hand.Tap("That's me");
            game.Run(0.1f);
        }
        Assert.Equal(name, page.Get<TitleNickname>()!.HeroNameLabel!.Text);
        hand.Tap("OK");
        Assert.False(page.IsActive);
    }

    [Theory]
    [InlineData(1, "183004")]
    [InlineData(2, "183009")]
    [InlineData(6, "183010")]
    [InlineData(7, "")]
    [InlineData(8, "183009")]
    [InlineData(9, "183013")]
    public void SaysWhyTheServerRefuses(int result, string text)
    {
        Open();
        // The answer is handed to the client directly, without a request, so each result can be
        // tried whatever the server would say. The popup has to stay open for these six.
        client.Hear(new rs_change_nickname { result = (sbyte)result });
        game.Step();
        Assert.Equal(text == "" ? "" : client.Text(text, 16), Toast);
        Assert.Single(client.Mine(() => Popups.OpenPopupList));
    }

    [Fact]
    public void AFurtherNameIsPaidOnceHoweverOftenThePlayerTaps()
    {
        Account.Nickname = "Timo";
        // Enough for two changes, so that a second payment would succeed and show in what is left.
        var popup = Open(diamonds: Price * 2);
        Type("Timon");
        hand.Key(Key.Enter);
        game.Run(0.1f);
        Assert.Equal(("Timo", Price * 2), (Account.Nickname, Diamonds)); // that alone pays nothing
        hand.Tap("Change");
        // The text changes while the first request is on its way; the name sent with the first tap
        // has to win.
        Write(popup.Node, "a");
        hand.Tap("Change");
        game.Run(0.5f);
        Assert.Equal(("Timon", Price), (Account.Nickname, Diamonds));
        Assert.Equal([client.Text("183005")], client.Boxes);
        Assert.False(popup.Node.IsActive);
    }

    [Fact]
    public void WhoHasntTouchedTheFieldGoesBackWithOneKey()
    {
        var popup = Open();
        // Writing nothing still clicks the field, and so gives it the focus that the first Escape
        // takes away.
        Write(popup.Node, "");
        hand.Key(Key.Escape); // only leaves the field that he has clicked
        game.Run(0.5f);
        Assert.True(popup.Node.IsActive);
        client.Mine(popup.Close);
        popup = Open();
        hand.Key(Key.Escape);
        game.Run(0.5f);
        Assert.False(popup.Node.IsActive);
    }

    [Fact]
    public void ClosingTheWindowDoesntMakeRoomForASecondName()
    {
        game.Type("late 8");
        var popup = Open(diamonds: Price * 2);
        Write(popup.Node, "Timon");
        hand.Tap("Change");
        client.Mine(popup.Close);
        game.Run(1);
        // The client now has enough for another name, so lack of money can't be what stops the
        // second request; only the unanswered first one can.
        popup = Open(diamonds: Price); // what is left
        Write(popup.Node, "Timea");
        hand.Tap("Change");
        game.Run(9);
        Assert.Equal(("Timon", Price), (Account.Nickname, Diamonds));
    }

    [Fact]
    public void WhoWillNeverHearTheAnswerMayAskAgain()
    {
        var popup = Open(diamonds: Price);
        Write(popup.Node, "Timo");
        hand.Tap("Change");
        // The loss of the line has to end the waiting. If it didn't, Ask would send nothing and
        // only one request would be found.
        client.Mine(client.Session.Disconnected);
        client.Mine(popup.Entry!.Ask);
        Assert.Equal(2, client.Said().Count(line => line == "-> CHANGE_NICKNAME"));
    }

    [Fact]
    public void WhoCantPayHearsItBeforeTheServerDoes()
    {
        // One diamond short is the nearest case that has to be refused.
        var popup = Open(diamonds: Price - 1);
        Write(popup.Node, "Timo");
        client.Talk.Clear();
        hand.Tap("Change");
        game.Run(0.5f);
        Assert.Equal([client.Text("183013")], client.Boxes);
        Assert.False(popup.Node.IsActive);
        Assert.DoesNotContain("-> CHANGE_NICKNAME", client.Said());
    }

    /// <summary>
    /// Sets the diamonds in the account and in the client's model alike, because the client judges
    /// by its own count before it asks. Without an argument he has none.
    /// </summary>
    UI_PopupPlayerName Open(int diamonds = 0)
    {
        Account.Money[CurrencyType.PT_DIAMOND] = diamonds;
        client.Models.mlMoney.SetValue(CurrencyType.PT_DIAMOND, diamonds, permitSetGold: false);
        var popup = client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopupPlayerName>(UI_TYPE.UI_NICKNAME_POPUP)!);
        game.Run(0.5f);
        return popup;
    }

    /// <summary>
    /// Adds to the field's text and doesn't clear it.
    /// </summary>
    void Write(Node page, string text)
    {
        hand.Tap(page.GetBelow<UITextField>()!.Node);
        Type(text);
    }

    void Type(string text)
    {
        client.Host.Input.Type(text);
        client.Host.Step();
    }
}
