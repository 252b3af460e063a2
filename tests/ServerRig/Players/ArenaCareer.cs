namespace Yorunami.ServerRig;

/// <summary>The classes of prepared players, and a week in the arena for the tests that are about it.</summary>
public sealed class ArenaCareer : IPreparation
{
    /// <summary>So many townspeople have fought, the stronger the more often. They stand still from then on.</summary>
    public static void FillTheRanking(Draft draft, int rivals)
    {
        foreach (var who in draft.Get<TownTables>().People.Where(each => !each.IsOfficial).Take(rivals))
        {
            draft.Get<Newcomers>().MoveIn(who);
            var rival = draft.Get<PlayerStore>().Get(who.Id);
            rival.Set(new ArenaRecord { Class = Math.Min(1 + who.Strength / 11, 8) });
            draft.Get<ArenaRanking>().Add(ArenaWeek.NumberOf(draft.Now), rival, 100 + who.Strength * 60);
        }
    }

    public static void Score(Draft draft, int points) =>
        draft.Get<ArenaRanking>().Add(ArenaWeek.NumberOf(draft.Now), draft.Player, points);

    public static void Stand(Draft draft, int arenaClass, int points) =>
        draft.Player.Set(new ArenaRecord { Class = arenaClass, ClassPoints = points });

    void IPreparation.Prepare(Draft draft)
    {
        if (draft.Kind == Prepared.MidGame) Stand(draft, arenaClass: 3, points: 410);
        if (draft.Kind == Prepared.Full) Stand(draft, arenaClass: 8, points: 3600);
    }
}
