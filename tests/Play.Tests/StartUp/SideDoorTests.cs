/*
 * Calls methods and raises clicks on the start-up screens directly, then checks the state of the
 * screen and that the start still goes on properly. Each test first brings the game to the screen
 * with StartAt or WaitFor and takes the view object from the scene. LeaveAgain serves the
 * migration test, which has to return to its panel between two taps.
 */
namespace Yorunami.Play.Tests;

/// <summary>What the start-up screens can do though no control leads to it.</summary>
public sealed class SideDoorTests
{
    [Fact]
    public void TheLogoFliesAgainInTheMiddleOfItsFadeAndHandsOverOnce() => Journey.Play(game =>
    {
        var logo = game.WaitFor<LogoManager>();
        game.WaitUntil(() => logo.imgLogo.Alpha < 0.5f);

        logo.TestFun();
        game.Wait(0.6);
        Assert.True(logo.logoCont.IsActive && !logo.imgLogo.Enabled);
        game.Wait(0.6);
        Assert.Equal((true, 1), (logo.imgLogo.Enabled, logo.imgLogo.Alpha));

        game.WaitFor<TreatyControl>();
        // The fade that was interrupted could still end by itself and hand over a second time. Six
        // seconds give it time to do so before the log is counted.
        game.Wait(6);
        Assert.Single(game.Host.Log, entry => entry.Text.Contains("Loading:ShowTreaty"));
    });

    [Fact]
    public void TheTermsStayOpenUntilTheBoxIsTicked() => Journey.Play(game =>
    {
        game.StartAt("start-terms");
        var terms = game.Find<TreatyControl>()!;

        // The box starts out ticked, so the first click clears it and agreeing does nothing. The
        // second click ticks it again.
        terms.btnCheck.Clicked.Invoke();
        terms.btnAgree.Clicked.Invoke();
        Assert.False(terms.IsClosed);

        terms.btnCheck.Clicked.Invoke();
        terms.btnAgree.Clicked.Invoke();
        Assert.True(terms.IsClosed);
    });

    [Fact]
    public void TheTitlePlaysItsOpeningAgainAndStillLogsIn() => Journey.Play(game =>
    {
        game.StartAt("title");
        var title = game.Find<StartUpSelect>()!;

        title.TestFun();
        // An alpha of 0 proves that the opening really began again. Without this wait, the next
        // one could be met by the title as it stood before.
        game.WaitUntil(() => title.cg1.Alpha == 0);
        game.WaitUntil(() => title.textVision.Alpha == 1);

        game.Press(Key.Enter);
        game.WaitForHome();
    });

    [Fact]
    public void TheLoginScreenShowsThePanelThatItsTypeNames() => Journey.Play(game =>
    {
        game.StartAt("start-name");
        var screen = game.Find<LoginUI>()!;
        // The order must match the numbers of LoginUIShowType, because the type is used as the
        // index. Exactly that one panel may be active.
        Component[] panels = [screen.logoUI, screen.registerUI, screen.advertUI];
        foreach (var type in Enum.GetValues<LoginUIShowType>())
        {
            screen.showType = type;
            screen.ShowUI();
            Assert.Equal([panels[(int)type]], panels.Where(panel => panel.Owner.IsActive));
        }

        screen.HideUI();
        Assert.False(screen.advertUI.Owner.ActiveSelf);
        game.WaitUntil(() => game.Find<LoginUI>() == null);
    });

    [Fact]
    public void TheMigrationPanelLeadsBothWaysAndClosesAfterASocialLogin() => Journey.Play(game =>
    {
        game.StartAt("title-migration");
        var logins = 0;
        game.Find<StartUpDataMigration>()!.DelegateCallBack = () => logins++;

        game.Tap("btnChangMobile");
        LeaveAgain<ChangeMobileControl>(game);
        game.Tap("btnSns");
        LeaveAgain<SnsPanel>(game);
        game.Tap("snsLoginBtn");
        var panel = game.WaitFor<SnsPanel>();
        Assert.Equal(SNSmanager.SnsLoginState.ISREGISTER, SNSmanager.GetInstance().SnsState);

        // Stands for a finished social login: the test calls what the panel would call, and the
        // migration panel must pass it on once and close.
        panel.DelegateCallBack!();
        game.WaitUntil(() => game.Find<StartUpDataMigration>() == null);
        Assert.Equal((1, StartUpType.Account), (logins, DataManage.GetInstance().startUpType));
    });

    private static void LeaveAgain<T>(Journey game) where T : GameView
    {
        game.WaitFor<T>();
        // The view gets a second to finish opening before the back key, and the caller's next tap
        // comes only once it has gone.
        game.Wait(1);
        game.PressBack();
        game.WaitUntil(() => game.Find<T>() == null);
    }
}
