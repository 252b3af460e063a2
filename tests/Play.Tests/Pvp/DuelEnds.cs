namespace Yorunami.Play.Tests;

/// <summary>What the tests of live matches share.</summary>
internal static class DuelEnds
{
    /// <summary>
    /// Lets both players fight to the result. Demands that only one of them has won, and that every unit has the same hit points
    /// in both games.
    /// </summary>
    public static void SeeTheSameEnd(this Journey game, Companion rival)
    {
        game.FightUntil<PVPUI2v2BattleResultUI>();
        rival.Do(other => other.FightUntil<PVPUI2v2BattleResultUI>());
        Assert.NotEqual(game.HasWonMatch, rival.Get(other => other.HasWonMatch));
        Assert.Equal(game.HitPointsInMatch, rival.Get(other => other.HitPointsInMatch));
    }
}
