using Hourgate.Game;
using Hourgate.Server;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>A player with his first two knights, of whom a secret file tells.</summary>
public sealed class SecretFileTests : JourneyTest
{
    const int File = 2_009_950;

    public SecretFileTests()
    {
        Account.Gain(PT_SECRET_DUST, 15 - Account.Has(PT_SECRET_DUST));
        client.Mine(() => client.Models.mlMoney.SetValue(PT_SECRET_DUST, 15, permitSetGold: false));
        Open();
    }

    SecretFileRecord Record => client.Models.mSecretFile.FindSecretFileByIndex(File)!;

    [Fact]
    public void AFileOpensWithItsLastKnightAndIsReadOnForDust()
    {
        Tap("1"); // star
        Tap("Two at the Gate");
        Tap("Somebody is missing");
        Assert.True(Sees(client.Text("1300552")));

        BringLirien();
        Assert.True(Record.IsOpenNoticeOn);
        Open();
        Assert.False(Sees("Level 1")); // it is sealed until the player has heard of it
        Tap("Two at the Gate");
        Assert.True(Sees("A file opens!"));
        Tap("OK");
        Assert.True(Sees("Level 1"));

        game.Type("refuse 1");
        Tap("Read on");
        Assert.True(Sees("Level 1"));
        Tap("Read on");
        Assert.True(Sees("Level 2"));
        Assert.Equal((2, 5, 5), (Record.Level, Account.Has(PT_SECRET_DUST), client.Models.mlMoney.GetValue(PT_SECRET_DUST)));
        Tap("Read on");
        Assert.True(Sees(client.Text("1300551")));
        Assert.Equal(2, Record.Level);
    }

    [Fact]
    public void APageThatWasPaidForWhenTheLineBrokeIsReadAfterIt()
    {
        BringLirien();
        Open();
        Tap("Two at the Gate");
        Tap("OK");
        game.Server.Mischief.Delay = 1;
        Tap("Read on");
        game.Server.Mischief.Delay = 0;
        game.Type("drop all");
        game.Run(0.1f);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.5f);
        Assert.True(Sees("Level 2"));
        Tap("Read on"); // the button is back
        Assert.True(Sees(client.Text("1300551")));
    }

    void BringLirien()
    {
        client.Mine(() => PopupManager.Instant.CloseAll());
        game.Server.Host.Enter();
        game.Server.Storage.Find(Account.UserId);
        game.Server.Visitors.Single().Subject<KnightAnswers>().Give(1002);
        game.Server.Publish();
        game.Run(0.1f);
    }

    void Open()
    {
        client.Mine(() => PopupManager.Instant.RequestOpenPopUpUI(UI_TYPE.UI_EVENT_COLLECT_CHARACTER_POPUP));
        game.Run(0.5f);
    }
}
