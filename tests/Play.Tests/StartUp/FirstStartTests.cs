/*
 * Follows a new player from the logo through terms and name to the home screen, and then through
 * later starts. The starts share one Installation, so each depends on what the one before has left
 * there. A separate test looks at the login that follows a registration.
 */
namespace Yorunami.Play.Tests;

/// <summary>A new player's first start of the game, and the starts after it.</summary>
public sealed class FirstStartTests
{
    [Fact]
    public void ANewPlayerRegistersAndIsKnownAtTheNextStart()
    {
        using var installation = new Installation();
        installation.Play(game =>
        {
            game.WaitFor<LogoManager>();
            game.Wait(1.65);
            game.WaitFor<AlertControl>();
            game.Wait(1.2);

            game.WaitFor<PageView>();
            game.WaitUntil(() => !game.Find<PageView>()!.IsLoading);
            // Agreeing must be impossible until the box is ticked.
            Assert.False(game.CanTap("btnAgree"));
            game.Tap("btnCheck");
            game.Wait(0.3);
            // The line is slowed before the tap, so that what is loaded next takes visible time;
            // three seconds later the limit is lifted.
            game.Line.BytesAFrame = 20_000;
            game.Tap("btnAgree");
            game.Wait(3);
            game.Line.BytesAFrame = int.MaxValue;

            // The blank and the sign are to be dropped: the question and the later start both show
            // ハルト.
            game.Type("nameTxt", "ハル ト☀");
            game.Wait(2);
            game.Tap("registerUI/okBtn");
            game.WaitForText("「ハルト」");
            game.Wait(0.3);
            game.LetOffTutorial();
            game.Tap("enterBtn");
            game.WaitForHome();
        });
        installation.Play(game =>
        {
            game.SkipLogo();
            game.WaitForTitle();
            game.Wait(1.55);
            game.Tap("btnStory");
            game.Wait(1.4);
            game.WaitForHome();

            Assert.Equal("ハルト", DataManage.GetInstance().playerData!.name);
        });
        installation.Play(game =>
        {
            const double SecondsOfLogoAndNotice = 5.86;
            // The logo is not skipped here, so two seconds remain for everything else.
            game.WaitFor<StartUpSelect>(seconds: SecondsOfLogoAndNotice + 2);
            Assert.DoesNotContain(game.Line.Fetched, address => address.Contains(".assetbundle"));
        });
    }

    [Fact]
    public void TheLoginAfterARegistrationSharesItsWaitPanelWithWhatFollows() => Journey.Play(game =>
    {
        // The late reply keeps the login pending, so it can still be found and examined below.
        game.Line.Mishaps[ApiPaths.PLAYER_LOGIN] = Mishap.Late;
        game.SkipLogo();
        game.AcceptTerms();
        game.Register("ハルト");
        game.WaitUntil(() => game.Line.Requests.Any(request => request.Path == ApiPaths.PLAYER_LOGIN));

        Assert.True(SceneConstant.networkController.Get<LoginAPI>()!.isMerge);
    });
}
