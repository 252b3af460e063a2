namespace Yorunami.Client;

/// <summary>What a battle has dropped so far.</summary>
public sealed class BattleDropData
{
    public int dropGold;
    public int dropGachaPT;
    public List<TreasureBoxData> treasureBoxDataList = [];
}
