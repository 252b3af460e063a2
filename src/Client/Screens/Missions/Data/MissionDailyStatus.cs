namespace Yorunami.Client;

public sealed class MissionDailyStatus
{
    public int playerId { get; set; }

    /// <summary>A number from the server. The client has no use for it.</summary>
    public int achiIndex { get; set; }

    public int achiMId { get; set; }

    /// <summary>The id of the kind of action that the mission counts, such as winning a fight.</summary>
    public int achiType { get; set; }

    /// <summary>How often the player has done today what the mission counts.</summary>
    public int achiAmount { get; set; }

    /// <summary>Whether today's reward was claimed.</summary>
    public bool achiStatus { get; set; }

    /// <summary>One of <see cref="MissionState"/>.</summary>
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
