namespace Yorunami.Client;

public sealed class TreasureBoxData
{
    public int mTreasureBoxRarity;
    public int mResourceTypeId;
    public int mId;
    public int amount;
    public int dbId;
}
