/*
 * Plays whole sessions in which an account is linked to the social network, looked up from a fresh
 * installation, and unlinked again. Link starts a prepared player and ends on the success message,
 * while OpenLookUp walks from the logo to the account search; both belong at the start of a
 * session, and LogIn fills in the login sheet for either path. A test makes the server fail by
 * setting a mishap for an API path, then checks that the client's state still agrees with the
 * server's.
 */
namespace Yorunami.Play.Tests;

/// <summary>Linking an account to the game's social network, and finding it there from another device.</summary>
public sealed class SnsJourneys
{
    private const string NoData = "meiyouyouxishujuqinquerenzhanhaoxinni";

    [Fact]
    public void ALinkedAccountIsFoundOnAnotherDeviceByItsIdAndWord()
    {
        using var oldDevice = new Installation();
        // The second installation shares the first one's server, which is the only way the link
        // made on one device can be known to the other.
        using var newDevice = new Installation(oldDevice.Server);
        oldDevice.Play(game => Link(game));
        newDevice.Play(game =>
        {
            OpenLookUp(game);
            // A wrong word gets the same answer as an account that does not exist, and the login
            // can be tried again without reopening the screen.
            LogIn(game, "wrong word");
            game.Answer(NoData);
            LogIn(game);
            game.WaitForText("ソラマメ");
            Assert.False(game.Shows(LanguageManager.Get("handoverReplaces")));
            game.Tap("SNSCheckPanel/enterBtn");
            game.Answer("snsbangdinchenggonchongqi");
        });
        // A second session on the same installation shows that the account found there outlives
        // the restart.
        newDevice.Play(game =>
        {
            game.StartAsReturningPlayer();
            Assert.True(game.Shows("ソラマメ"));
        });
    }

    [Theory]
    [InlineData(Mishap.None, NoData)]
    [InlineData(Mishap.Refused, ApiInfoCode.ServerFailure)]
    public void ALookUpWithoutAnAccountLeavesTheRegistrationAlone(Mishap mishap, string answer) => Journey.Play(game =>
    {
        OpenLookUp(game);
        Assert.False(game.CanTap("btnFb"));
        game.Line.Mishaps[ApiPaths.SNS_CHECK] = mishap;
        LogIn(game);
        game.Answer(answer);
        game.Tap("btnTw");
        // The word is the one that Link succeeds with, so it is the id "abc" that keeps the login
        // button disabled.
        game.Type("inputId", "abc");
        game.Type("inputWord", "sora48");
        Assert.False(game.Find<SnsLoginSheet>()!.btnLogin.Interactable);
        game.Tap("btnCancel");
        game.Tap("SNSpanel/btnClose");
        game.Tap("SettingChangeMobile/btnClose");
        game.RegisterWithoutTutorial("ハルト");
        game.WaitForHome();

        Assert.Equal(-1, DataManage.Player.snsType);
    });

    [Fact]
    public void TheNetworkIsLeftOnlyOnceTheServerHasRemovedTheLink() => Journey.Play(game =>
    {
        var account = Link(game);
        game.Tap("btnSNS");
        game.Line.Mishaps[ApiPaths.SNS_BAND] = Mishap.Refused;
        game.Tap("btnTwitter");
        game.Answer("903");
        // After a refused removal both the login state and the icon must stay as they were.
        Assert.True(TwitterManager.GetInstance().isLoggedIn && account.imgTwitter.ActiveSelf);

        game.Line.Mishaps.Clear();
        game.Tap("btnTwitter");
        game.WaitUntil(() => game.Find<SnsSetting>() == null);
        Assert.False(TwitterManager.GetInstance().isLoggedIn || account.imgTwitter.ActiveSelf);
    });

    [Fact]
    public void ALoginThroughThePanelIsReportedOnce() => Journey.Play(game =>
    {
        Link(game);
        var reports = 0;
        // Link has already logged in once, so without this reset the wait below could be met by
        // the state it left behind.
        SNSmanager.GetInstance().SnsState = SNSmanager.SnsLoginState.EMPTY;
        InstantiateController.Open<SnsPanel>(PrefabPaths.SETTING_SNS_PANEL, panel => panel.DelegateCallBack = () => reports++);
        game.Tap("btnTw");
        game.Answer("shifoufugaibendishuju");
        game.WaitUntil(() => SNSmanager.GetInstance().SnsState == SNSmanager.SnsLoginState.LOGINED);
        // The extra second gives a surplus report time to arrive before the count is checked.
        game.Wait(1);

        Assert.Equal(1, reports);
    });

    [Fact]
    public void TheHiddenNetworkNeverLinksAndThePictureQuestionIsRemembered() => Journey.Play(game =>
    {
        game.StartAt("account-sns-link");
        // The handlers are called directly and the event is posted by hand, because the hidden
        // network has no button to tap.
        game.Find<SnsPanel>()!.OnFBclick();
        EngineEventManager.Post(EngineEventType.FACE_BOOK_LOGGED_IN);
        game.Find<SnsPanel>()!.TestFun();
        game.Wait(1);
        // The check request proves that the calls had an effect, so the missing link request is
        // more than silence.
        Assert.Contains(game.Line.Requests, request => request.Path == ApiPaths.SNS_CHECK);
        Assert.DoesNotContain(game.Line.Requests, request => request.Path == ApiPaths.SNS_BAND);

        SnsSuccessDlg.OpenPanel();
        game.Tap("SuccessDlg/cancelBtn");
        Assert.False(SettingManager.IsOn(SettingManager.SNS_SHOW));
    });

    internal static SettingAccountControl Link(Journey game)
    {
        game.StartAs(Prepared.PastTutorial, name: "ソラマメ");
        game.Tap("SettingBtn");
        game.Tap("btnSNS");
        LogIn(game);
        game.Answer("snsbangdinchenggong");
        return game.Find<SettingAccountControl>()!;
    }

    internal static void OpenLookUp(Journey game)
    {
        game.SkipLogo();
        game.AcceptTerms();
        game.Tap("LoginUI/btnChange");
        game.Tap("btnSns");
    }

    /// <summary>
    /// The default word is the one that opens the account, and Enter submits the sheet instead of
    /// its button.
    /// </summary>
    internal static void LogIn(Journey game, string word = "sora48")
    {
        game.Tap("btnTw");
        game.Type("inputId", "soramame");
        game.Type("inputWord", word);
        game.Press(Key.Enter);
    }
}
