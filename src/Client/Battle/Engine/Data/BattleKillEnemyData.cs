namespace Yorunami.Client;

/// <param name="stepPageIndex">The wave's number, from 1.</param>
/// <param name="killIndex">The enemy's place in its wave, from 1.</param>
public sealed record BattleKillEnemyData(int stepPageIndex, int killIndex, int mEnemyId);
