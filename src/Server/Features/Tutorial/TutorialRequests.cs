namespace Yorunami.Server;

/// <summary>
/// Saves how far players have come in the tutorial. Its "step" is <see cref="TutorialSteps.Finished"/>, or a number with one
/// flag for each stage that is still due and some flags that belong to no stage. The "guide step" has one flag for each finished
/// guide to a single feature.
/// </summary>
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

        // Players without a step have played since before there was a tutorial, and are no beginners.
        if (progress.Step == 0) progress.Reach(TutorialSteps.Finished, call.Player.Created);

        progress.Reach(StepDue(call.Player), call.Now);
    }

    // The player's step without the flags of the stages whose task is done. The client sends one request for the task, and then
    // another one for the new step. If the second request is lost, the tutorial must not ask for a task that can't be done again.
    private static int StepDue(Player player)
    {
        var step = player.State<TutorialProgress>().Step;
        if (step == TutorialSteps.Finished) return step;

        var done = Enum.GetValues<TutorialStage>().Where(stage => HasDoneTask(player, stage)).Sum(stage => (int)stage);

        // The flags that belong to no stage always stay. So the last task doesn't make the step 0, which would mean that the
        // player has played since before there was a tutorial.
        return step & ~done;
    }

    private static bool HasDoneTask(Player player, TutorialStage stage) => stage switch
    {
        TutorialStage.Team => HasTeam(player),
        TutorialStage.Enhancement => Merits.Total(player, Merit.UnitTrained) > 0,
        TutorialStage.Disc => player.Discs.Exists(disc => disc.UnitId is not null),

        // One won quest is enough, because the first battle isn't counted.
        TutorialStage.SecondBattle => Merits.Total(player, Merit.QuestWon) > 0,
        TutorialStage.Mission => player.State<TakenMissions>().Achievements.Count > 0,
        TutorialStage.Gacha => Merits.Total(player, Merit.UnitDrawn) > 0,
        _ => false,
    };

    private static bool HasTeam(Player player) => player.DefaultTeam(TeamKind.Quest)?.Members.Any() == true;

    private static TutorialProgress ProgressOf(Call call) => call.Player.State<TutorialProgress>();

    private void SaveStep(Call call)
    {
        var player = call.Player;
        var progress = ProgressOf(call);

        // The developers' panel can also send 0. The next login then ends the tutorial.
        var step = call.Int("tutorialStep", 0, TutorialSteps.Finished);
        if (progress.Step == TutorialSteps.Finished) return;

        progress.Reach(step, call.Now);
        var isFinished = step == TutorialSteps.Finished;
        if (isFinished) post.Send(player, post.LetterOf("mail.welcome"), Welcome, MailKind.System);

        // After the stage in which players form a team, they need a team to fight. Whoever has formed none gets a team here.
        var shouldHaveTeam = isFinished || (step & (int)TutorialStage.Team) == 0;
        if (shouldHaveTeam && player.DefaultTeam(TeamKind.Quest) is null) start.GiveTeam(player, TeamKind.Quest);
    }
}
