/*
 * Moves accounts between installations on one server and checks that each profile can still get in
 * afterwards. Accounts move by a handover code, through the private TakeOver, or through an SNS
 * login with the helpers of SnsJourneys. Each test ends with a fresh session, because only a new
 * start shows which account a profile really kept.
 */
namespace Yorunami.Play.Tests;

/// <summary>What happens to an account that several profiles know.</summary>
public sealed class SharedAccountJourneys
{
    private const string Taken = "yinjiwanchengchongqiapp";

    [Fact]
    public void TwoProfilesSwapTheirAccounts()
    {
        using var installation = new Installation();
        var server = installation.Server;
        var other = server.Prepare(Prepared.PastTutorial, name: "エダマメ");
        installation.Play(game =>
        {
            game.StartAs(Prepared.PastTutorial, name: "ソラマメ");
            // The code for the own account is issued before anything moves, as the session leaves
            // that account in the next steps.
            var own = server.IssueHandover(game.Account);
            game.Tap("SettingBtn");
            game.Tap("btnChangeMobile");
            TakeOver(game, server.IssueHandover(other));
            // The other half of the swap goes straight to the server, while the message in the
            // game is still open. The next session must nevertheless start with the account taken
            // over here.
            server.TakeOver(game.Account, own);
            game.Wait(1);
            game.Tap("SimpleMessageBox/okBtn");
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
        // The second installation is made as a neighbour of the first, and the account that the
        // first one links is the one the second looks up.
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
            // This time the look-up is cancelled, and the panels are closed one by one back to the
            // title. The second profile must still get home, and after it the first one as well.
            game.Tap("SNSCheckPanel/cancelBtn");
            game.Tap("SNSpanel/btnClose");
            game.Tap("SettingChangeMobile/btnClose");
            game.Tap("btnStory");
            game.WaitForHome();
        });
        first.Play(game => game.StartAsReturningPlayer());
    }

    private static void TakeOver(Journey game, string code)
    {
        game.Tap("mobileTop/btnChange");
        game.Type("inputCode", code);
        game.Type("inputPass", "pass");
        game.Tap("btnOk");
        game.Tap("btnBegin");
        // Returns with the message still open and does not confirm it, so that the caller can act
        // before the game ends.
        game.WaitForText(LanguageManager.Get(Taken));
    }
}
