namespace Yorunami.ServerRig;

public static class TutorialStages
{
    /// <summary>Puts a new player at the beginning of that stage of the tutorial, given by its bit.</summary>
    public static void BeginAt(this Draft draft, int stage)
    {
        draft.Player.Set(new TutorialProgress());
        draft.Player.State<TutorialProgress>().Reach(TutorialSteps.Beginning & ~(stage - 2), draft.Now);
        draft.FormBand(draft.Player.Units[..3]);
        if (stage <= (int)TutorialStage.Team) draft.Player.Teams.RemoveAll(team => team.Kind == TeamKind.Quest);
    }

    /// <summary>Spares a player who has just registered the tutorial: they get a quest team, and no welcome.</summary>
    public static void SkipTutorial(this TestServer server, int playerId) => server.Change(playerId, player =>
    {
        var draft = new Draft(server, player, Prepared.PastTutorial);
        player.State<TutorialProgress>().Reach(TutorialSteps.Finished, draft.Now);
        player.State<GachaRecord>().HadTreat = true;
        draft.Get<StartingState>().GiveTeam(player, TeamKind.Quest);
    });
}
