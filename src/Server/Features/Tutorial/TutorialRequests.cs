namespace Yorunami.Server;

internal sealed class TutorialRequests(StartingState start, PostOffice post, GameClock clock) : Feature
{
    private static readonly Gift[] Welcome = [Gift.Crystals(1500), Gift.Gold(20000)];

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.SET_TUTOTIAL_STEP_VALUE, SaveStep);
        routes.Add(ApiPaths.SET_TUTORIAL_FRIENDLY_STEP, call => ProgressOf(call).GuideStep = call.Int("tutorialStep"));
        routes.Add(ApiPaths.SET_TUTORIAL_INFO_VALUE, call => ProgressOf(call).SeenPages = call.Text("tutorialInfo"));
    }

    public override void Describe(Player player, JsonObject playerMsg)
    {
        var progress = player.State<TutorialProgress>();
        playerMsg["tutorialStep"] = StepDue(player);
        playerMsg["guideTutorialStep"] = progress.GuideStep;
        playerMsg["tutorialInfo"] = progress.SeenPages;
        playerMsg["tutorialEndTime"] = progress.EndTime;
        playerMsg["isReceiveTutorial"] = progress.EndTime > 0 ? 1 : 0;
    }

    public override void OnNewPlayer(Player player) =>
        player.State<TutorialProgress>().Reach(TutorialSteps.Beginning, clock.Now);

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        var progress = ProgressOf(call);
        if (progress.Step == 0)
        {
            // They have played since before there was a tutorial, and are no beginners.
            progress.Reach(TutorialSteps.Finished, call.Player.Created);
        }

        progress.Reach(StepDue(call.Player), call.Now);
    }

    // A stage's deed and its step come in two requests. With the second lost, the guide would ask for what cannot be done again.
    private static int StepDue(Player player)
    {
        var step = player.State<TutorialProgress>().Step;
        return step == TutorialSteps.Finished
            ? step
            : step & ~Enum.GetValues<TutorialStage>().Where(stage => HasDoneTheDeed(player, stage)).Sum(stage => (int)stage);
    }

    private static bool HasDoneTheDeed(Player player, TutorialStage stage) => stage switch
    {
        TutorialStage.Team => HasBand(player),
        TutorialStage.Enhancement => Merits.Total(player, Merit.UnitTrained) > 0,
        TutorialStage.Disc => player.Discs.Exists(disc => disc.UnitId is not null),
        TutorialStage.SecondBattle => Merits.Total(player, Merit.QuestWon) > 0,
        TutorialStage.Mission => player.State<TakenMissions>().Achievements.Count > 0,
        TutorialStage.Gacha => Merits.Total(player, Merit.UnitDrawn) > 0,
        _ => false,
    };

    private static bool HasBand(Player player) => player.DefaultTeam(TeamKind.Quest)?.Members.Any() == true;

    private static TutorialProgress ProgressOf(Call call) => call.Player.State<TutorialProgress>();

    private void SaveStep(Call call)
    {
        var (player, progress) = (call.Player, ProgressOf(call));
        var step = call.Int("tutorialStep", 0, TutorialSteps.Finished);
        if (progress.Step == TutorialSteps.Finished) return;
        progress.Reach(step, call.Now);
        if (step == TutorialSteps.Finished) post.Send(player, post.LetterOf("mail.welcome"), Welcome, MailKind.System);

        // However the team's stage was passed, a battle must be possible after it.
        if ((step == TutorialSteps.Finished || (step & (int)TutorialStage.Team) == 0)
            && player.DefaultTeam(TeamKind.Quest) is null)
        {
            start.GiveTeam(player, TeamKind.Quest);
        }
    }
}
