/*
 * Declares the stops of the start, which branch from two roots, Beginning.FirstStart and
 * Beginning.Logo. The first leads through notice, terms and loading to the choice of a name, the
 * second past the logo to the title or to the maintenance box. Three helpers prepare what taps
 * alone can't bring about: a slow line, a fetch of the resources and a closed server.
 */
using Yorunami.Server;

namespace Yorunami.Tour;

/// <summary>From the logo to the title, for a new installation and for one with an account.</summary>
public sealed class StartStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<LogoManager>("start-logo").From(Beginning.FirstStart).After(1.65).OneWay(),
        Stop.At<AlertControl>("start-notice").From(Beginning.FirstStart).Tap("btnLogo").After(1.2).OneWay(),
        Stop.At<TreatyControl>("start-terms").From("start-notice").Tap("alert/btn", "btnCheck").OneWay(),
        Stop.At<ChangeSceneLoading>("start-loading").From("start-terms").Do(AgreeOnASlowLine).After(3).OneWay().Restless(),
        Stop.At<LoginUI>("start-name").From("start-terms").Tap("btnAgree").Type("nameTxt", "ハルト").OneWay(),
        Stop.At<ConsultationControl>("start-support").From("start-name").Tap("btnSupport"),
        Stop.At<MessageBox>("start-name-question").From("start-name").Tap("registerUI/okBtn").Drawn("message-box")
            .Sends("register", "MessageBox/enterBtn"),
        Stop.At<MaintainMessageBox>("start-maintenance").From(Beginning.Logo).Before(CloseTheServer)
            .Do(game => game.SkipLogo()).OneWay(),
        Stop.At<AbPreLoadPopup>("start-voices").From(Beginning.FirstStart).Do(FetchTheRest).OneWay(),
        Stop.At<OutService>("start-service-ended").From("title")
            .Do(_ => InstantiateController.Open<OutService>(PrefabPaths.OUT_SERVICE_PATH)).OneWay(),
        Stop.At<StartUpSelect>("title").From(Beginning.Logo).Do(game => game.SkipLogo()).OneWay().Sends("login", "btnStory"),
        Stop.At<ClearResourcePanel>("title-repair").From("title").Tap("btnRepair"),
        Stop.At<StartUpDataMigration>("title-migration").From("title").Do(_ => StartUpDataMigration.OpenPanel()),
    ];

    private static void AgreeOnASlowLine(Journey game)
    {
        // The line must be slow before the tap that starts the loading, or the loading screen
        // could be gone before the stop is reached. At 20,000 bytes a frame, 1,000,000 bytes take
        // at least 50 frames.
        game.Line.BytesAFrame = 20_000;
        game.Tap("btnAgree");
    }

    private static void FetchTheRest(Journey game)
    {
        game.StartAsNewPlayer();
        GameInitializationLogic.GameFirstDonwload();
    }

    /// <summary>
    /// The times are counted from the server's own clock, so its present moment lies within the
    /// three hours whatever that clock says. It is passed to Before, while skipping the logo is
    /// left to Do.
    /// </summary>
    private static void CloseTheServer(Journey game) => game.Server.Announce(
        new Maintenance { InForce = true, Start = game.Server.Now.AddHours(-1), End = game.Server.Now.AddHours(2) });
}
