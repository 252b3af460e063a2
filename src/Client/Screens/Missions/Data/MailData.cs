using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A mail in the present box, with its one reward.</summary>
public sealed class MailData
{
    public const int FromSystem = 0, FromPlayer = 1;

    /// <summary>Unique only within a <see cref="listType"/>.</summary>
    public int id { get; set; }

    public int type { get; set; }
    public int listType { get; set; }
    public string title { get; set; } = "";
    public string des { get; set; } = "";
    public long effectiveStartTime { get; set; }
    public long effectiveEndTime { get; set; }
    public string url { get; set; } = "";
    public int rewardResType { get; set; }
    public int rewardResId { get; set; }
    public int rewardResCount { get; set; }

    /// <summary>The hours that were left when the mail was decoded.</summary>
    public double residualTime { get; set; }

    public bool IsExpiring => residualTime < 24;

    /// <summary>None unless the reward is an item that the tables know.</summary>
    public MItem? Item => rewardResType == MResourceType.Item ? MasterDataManage.GetMasterData<MItem>(rewardResId) : null;

    /// <summary>Items that start to work on receipt are left to be taken one by one.</summary>
    public bool IsTakenWithAll => rewardResType != MResourceType.Item || Item is { isGetAll: true };

    public static TimeSpan TimeUntil(long time) =>
        GlobalManager.GetTime(time) - GlobalManager.GetInstance().NowDateTime;

    public void DecodeByString(string value)
    {
        var fields = new CompactText(value);
        id = fields.Int(0);
        type = fields.Int(1);
        title = fields.Text(2);
        des = fields.Text(3);
        effectiveStartTime = fields.Long(4);
        effectiveEndTime = fields.Long(5);
        url = fields.Text(6);
        rewardResType = fields.Int(7);
        rewardResId = fields.Int(8);
        rewardResCount = fields.Int(9);
        residualTime = TimeUntil(effectiveEndTime).TotalHours;
    }

    public void ReadData(JsonObject playerMsg)
    {
        id = playerMsg.Int("id", 0);
        type = playerMsg.Int("type", 0);
        title = playerMsg.Text("title", "");
        des = playerMsg.Text("content", "");
        effectiveStartTime = playerMsg.Long("effectiveStartTime", 0);
        effectiveEndTime = playerMsg.Long("effectiveEndTime", 0);
        url = playerMsg.Text("url", "");
        rewardResType = playerMsg.Int("rewardResType", 0);
        rewardResId = playerMsg.Int("rewardResId", 0);
        rewardResCount = playerMsg.Int("rewardResCount", 0);
        residualTime = TimeUntil(effectiveEndTime).TotalHours;
    }

    /// <summary>Takes everything but the list type from <paramref name="value"/>.</summary>
    public void CopyTo(MailData value)
    {
        id = value.id;
        type = value.type;
        title = value.title;
        des = value.des;
        effectiveStartTime = value.effectiveStartTime;
        effectiveEndTime = value.effectiveEndTime;
        url = value.url;
        rewardResType = value.rewardResType;
        rewardResId = value.rewardResId;
        rewardResCount = value.rewardResCount;
        residualTime = value.residualTime;
    }
}
