namespace Yorunami.ServerRig;

public static class TutorialStages
{
    /// <summary>Puts a new player at the beginning of that stage of the tutorial, given by its bit.</summary>
    public static void BeginAt(this Draft draft, int stage)
    {
        const int Everything = 511, MakeTeam = 4;
        draft.Player.Set(new TutorialProgress());
        draft.Player.State<TutorialProgress>().Reach(Everything & ~(stage - 2), draft.Now);
        draft.FormBand(draft.Player.Units[..3]);
        if (stage <= MakeTeam) draft.Player.Teams.RemoveAll(team => team.Kind == TeamKind.Quest);
    }
}
