namespace Yorunami.Play.Tests;

internal static class DuelEnds
{
    /// <summary>Both fight on to the result, where one has won, and each unit stands alike on either screen.</summary>
    public static void SeeTheSameEnd(this Journey game, Companion rival)
    {
        game.FightUntil<PVPUI2v2BattleResultUI>();
        rival.Do(other => other.FightUntil<PVPUI2v2BattleResultUI>());
        Assert.NotEqual(game.HasWonMatch, rival.Get(other => other.HasWonMatch));
        Assert.Equal(game.HitPointsInMatch, rival.Get(other => other.HitPointsInMatch));
    }
}
