namespace Yorunami.ServerRig;

/// <summary>Puts players at a stage of the tutorial, or past it.</summary>
public static class TutorialStages
{
    /// <summary>Puts a new player at the beginning of a stage of the tutorial.</summary>
    /// <param name="stage">A value of <see cref="TutorialStage"/>.</param>
    public static void BeginAt(this Draft draft, int stage)
    {
        // The step has a flag for each stage that is still due. The earlier stages' flags are those below this stage's own.
        var earlierStages = stage - (int)TutorialStage.FirstBattle;
        draft.Player.Set(new TutorialProgress());
        draft.Player.State<TutorialProgress>().Reach(TutorialSteps.Beginning & ~earlierStages, draft.Now);
        draft.FormBand(draft.Player.Units[..3]);
        if (stage <= (int)TutorialStage.Team) draft.Player.Teams.RemoveAll(team => team.Kind == TeamKind.Quest);
    }

    /// <summary>Ends the tutorial of a player who has just registered, and gives them a quest team.</summary>
    public static void SkipTutorial(this TestServer server, int playerId) => server.Change(playerId, player =>
    {
        var draft = new Draft(server, player, Prepared.PastTutorial);
        player.State<TutorialProgress>().Reach(TutorialSteps.Finished, draft.Now);
        player.State<GachaRecord>().HadTreat = true;
        draft.Get<StartingState>().GiveTeam(player, TeamKind.Quest);
    });
}
