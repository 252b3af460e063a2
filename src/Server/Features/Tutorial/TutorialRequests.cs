namespace Yorunami.Server;

internal sealed class TutorialRequests : Feature
{
    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.SET_TUTOTIAL_STEP_VALUE,
            call => ProgressOf(call).Reach(call.Int("tutorialStep", 0, TutorialProgress.Finished), call.Now));
        routes.Add(ApiPaths.SET_TUTORIAL_FRIENDLY_STEP, call => ProgressOf(call).GuideStep = call.Int("tutorialStep"));
        routes.Add(ApiPaths.SET_TUTORIAL_INFO_VALUE, call => ProgressOf(call).SeenPages = call.Text("tutorialInfo"));
    }

    public override void Describe(Player player, JsonObject playerMsg)
    {
        var progress = player.State<TutorialProgress>();
        playerMsg["tutorialStep"] = progress.Step;
        playerMsg["guideTutorialStep"] = progress.GuideStep;
        playerMsg["tutorialInfo"] = progress.SeenPages;
        playerMsg["tutorialEndTime"] = progress.EndTime;
        playerMsg["isReceiveTutorial"] = progress.EndTime > 0 ? 1 : 0;
    }

    // The client cannot lead a new player through yet.
    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (ProgressOf(call).Step is 0 or 511) ProgressOf(call).Reach(TutorialProgress.Finished, call.Now);
    }

    private static TutorialProgress ProgressOf(Call call) => call.Player.State<TutorialProgress>();
}
