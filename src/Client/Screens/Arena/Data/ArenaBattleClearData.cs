namespace Yorunami.Client;

/// <summary>
/// What the player has achieved in one arena fight. Only the player's own HP are ever set, since a fight has a single wave and
/// no bonus wave.
/// </summary>
public sealed class ArenaBattleClearData
{
    public List<ArenaPlayerData> clearPlayers { get; } = [];
    public List<MEnemy> clearBonusEnemys { get; } = [];
    public int bonusPoint { get; set; }
    public int selfSurplusHp { get; set; }
    public int selfMaxHp { get; set; }
    public int bonusBossHp { get; set; }
    public int bonusBossMaxHp { get; set; }
    public int bonusSurplusSeconds { get; set; }

    public int passWaves => clearPlayers.Count;
    public int bonusPassWaves => clearBonusEnemys.Count;

    public void AddPlayer(ArenaPlayerData player) => clearPlayers.Add(player);

    public void AddBonusEnemy(MEnemy enemy) => clearBonusEnemys.Add(enemy);
}
