namespace Yorunami.Server;

internal sealed class TutorialRequests : IFeature
{
    public void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.SET_TUTOTIAL_STEP_VALUE, SaveStep);
        routes.Add(ApiPaths.SET_TUTORIAL_FRIENDLY_STEP, SaveGuideStep);
        routes.Add(ApiPaths.SET_TUTORIAL_INFO_VALUE, call => call.Player.Tutorial.SeenPages = call.Text("tutorialInfo"));
    }

    private static void SaveStep(Call call)
    {
        var step = call.Int("tutorialStep");
        Refusal.Unless(step is >= 0 and <= TutorialProgress.Finished, ApiInfoCode.BadRequest);
        call.Player.Tutorial.Reach(step, call.Now);
        call.Update(Changed.Player);
    }

    private static void SaveGuideStep(Call call)
    {
        call.Player.Tutorial.GuideStep = call.Int("tutorialStep");
        call.Update(Changed.Player);
    }
}
