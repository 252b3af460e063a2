/*
 * Collects the treasure boxes of won waves; each battle's set-up replaces it.
 */
namespace Yorunami.Client;

public sealed class BattleDropData
{
    public int dropGold;
    public int dropGachaPT;
    public List<TreasureBoxData> treasureBoxDataList = [];
}
