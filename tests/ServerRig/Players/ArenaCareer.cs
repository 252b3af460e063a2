namespace Yorunami.ServerRig;

/// <summary>Gives prepared players their class in the arena, and sets up a week in the arena for tests.</summary>
public sealed class ArenaCareer : IPreparation
{
    /// <summary>
    /// Puts this many townspeople into the week's ranking, the stronger ones with more points. Their points don't change later.
    /// </summary>
    public static void FillTheRanking(Draft draft, int rivals)
    {
        foreach (var who in draft.Get<TownTables>().People.Where(each => !each.IsOfficial).Take(rivals))
        {
            draft.Get<Newcomers>().MoveIn(who);
            var rival = draft.Get<PlayerStore>().Get(who.Id);
            rival.Set(new ArenaRecord { Class = Math.Min(1 + who.Level / 11, 8) });
            draft.Get<ArenaRanking>().Add(ArenaWeek.NumberOf(draft.Now), rival, 100 + who.Level * 60);
        }
    }

    /// <summary>Gives the player this many points in the week's ranking.</summary>
    public static void Score(Draft draft, int points) =>
        draft.Get<ArenaRanking>().Add(ArenaWeek.NumberOf(draft.Now), draft.Player, points);

    /// <summary>Puts the player into an arena class, with this many of the points that count for the next class.</summary>
    public static void Stand(Draft draft, int arenaClass, int points) =>
        draft.Player.Set(new ArenaRecord { Class = arenaClass, ClassPoints = points });

    void IPreparation.Prepare(Draft draft)
    {
        if (draft.Kind == Prepared.MidGame) Stand(draft, arenaClass: 3, points: 410);
        if (draft.Kind == Prepared.Full) Stand(draft, arenaClass: 8, points: 3600);
    }
}
