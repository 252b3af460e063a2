namespace Yorunami.Client;

/// <summary>Today's progress in a daily mission.</summary>
public sealed class MissionDailyStatus
{
    public int playerId { get; set; }
    public int achiIndex { get; set; }
    public int achiMId { get; set; }
    public int achiType { get; set; }
    public int achiAmount { get; set; }

    /// <summary>Today's reward has been claimed.</summary>
    public bool achiStatus { get; set; }

    public int state { get; set; }

    public MAchievementDaily? mAchievementDaily => MasterDataManage.GetMasterData<MAchievementDaily>(achiMId);

    public void DecodeByString(string value)
    {
        var fields = new CompactText(value);
        playerId = fields.Int(0);
        achiIndex = fields.Int(1);
        achiMId = fields.Int(2);
        achiType = fields.Int(3);
        achiAmount = fields.Int(4);
        achiStatus = fields.Flag(5);
    }
}
