namespace Yorunami.Play.Tests;

/// <summary>What becomes of an account while several profiles know it.</summary>
public sealed class SharedAccountJourneys
{
    private const string Moved = "gaishebeishangdezhanghaoyiyinji", Taken = "yinjiwanchengchongqiapp";

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TwoProfilesSwapTheirAccounts(bool isBroughtByAnotherStart)
    {
        using var installation = new Installation();
        var server = installation.Server;
        var other = server.Prepare(Prepared.PastTutorial, name: "エダマメ");
        installation.Play(game =>
        {
            game.StartAs(Prepared.PastTutorial, name: "ソラマメ");
            var own = server.IssueHandover(game.Account);
            if (isBroughtByAnotherStart)
            {
                game.StartBeside(game.Account, installation).Do(newer =>
                {
                    newer.SkipLogo();
                    newer.WaitForTitle();
                    newer.Tap("btnChange");
                    TakeOver(newer, server.IssueHandover(other));
                });
                server.TakeOver(game.Account, own);
                game.Answer(Moved);
            }
            else
            {
                game.Tap("SettingBtn");
                game.Tap("btnChangeMobile");
                TakeOver(game, server.IssueHandover(other));
                server.TakeOver(game.Account, own);
                game.Wait(1);
                game.Tap("SimpleMessageBox/okBtn");
            }

            Assert.False(Device.IsPlaying);
        });
        installation.Play(game =>
        {
            AccountJourneys.StartWithUpdate(game);
            Assert.Equal("エダマメ", DataManage.Player.name);
        });
    }

    [Fact]
    public void LookingAtAnSnsAccountCostsNobodyTheirWayIn()
    {
        using var first = new Installation();
        using var second = new Installation(neighbour: first);
        first.Play(game => SnsJourneys.Link(game));
        second.Play(game =>
        {
            SnsJourneys.OpenLookUp(game);
            SnsJourneys.LogIn(game);
            game.Tap("SNSCheckPanel/enterBtn");
            game.Answer("snsbangdinchenggonchongqi");
        });
        second.Play(game =>
        {
            game.SkipLogo();
            game.WaitForTitle();
            game.Tap("btnChange");
            game.Tap("btnSns");
            SnsJourneys.LogIn(game);
            game.Tap("SNSCheckPanel/cancelBtn");
            game.Tap("SNSpanel/btnClose");
            game.Tap("SettingChangeMobile/btnClose");
            game.Tap("btnStory");
            game.WaitForHome();
        });
        first.Play(game => game.StartAsReturningPlayer());
    }

    [Fact]
    public void AnAccountThatAnotherWindowHasBroughtIsNotDisplacedByARegistration() => Journey.Play(game =>
    {
        game.SkipLogo();
        game.AcceptTerms();
        game.WaitForControl("nameTxt");
        var account = game.Server.Prepare(Prepared.PastTutorial, name: "ソラマメ");
        Cookies.GetInstance().CreateUserLocalCache(account.PlayerId, account.Code);

        game.Register("エダマメ");
        game.Answer("registeredMeanwhile");
        game.StartAsReturningPlayer();
        Assert.Equal("ソラマメ", DataManage.Player.name);
    });

    private static void TakeOver(Journey game, string code)
    {
        game.Tap("mobileTop/btnChange");
        game.Type("inputCode", code);
        game.Type("inputPass", "pass");
        game.Tap("btnOk");
        game.Tap("btnBegin");
        game.WaitForText(LanguageManager.Get(Taken));
    }
}
