using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A mail in the present box. It contains one reward.</summary>
public sealed class MailData
{
    public const int SystemList = 0, PlayerList = 1;

    /// <summary>The mail's id. Two mails with different <see cref="listType"/> can have the same one.</summary>
    public int id { get; set; }

    /// <summary>The server's number for the kind of mail.</summary>
    public int type { get; set; }

    /// <summary>Which of the server's two lists the mail is in: <see cref="SystemList"/> or <see cref="PlayerList"/>.</summary>
    public int listType { get; set; }
    public string title { get; set; } = "";
    public string des { get; set; } = "";
    public long effectiveStartTime { get; set; }
    public long effectiveEndTime { get; set; }
    public string url { get; set; } = "";
    public int rewardResType { get; set; }
    public int rewardResId { get; set; }
    public int rewardResCount { get; set; }

    /// <summary>For how many hours the mail could still be received when it was read from the server's reply.</summary>
    public double residualTime { get; set; }

    public bool IsExpiring => residualTime < 24;
    public MItem? Item => rewardResType == MResourceType.Item ? MasterDataManage.GetMasterData<MItem>(rewardResId) : null;

    /// <summary>
    /// Whether the mail is received when the player takes all mails at once. Items that are used up as soon as they are
    /// received have to be taken one by one.
    /// </summary>
    public bool IsTakenWithAll => rewardResType != MResourceType.Item || Item is { isGetAll: true };

    /// <param name="time">A time of the server's clock, in milliseconds.</param>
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

    /// <summary>In spite of its name, this copies the other mail into this one, except for <see cref="listType"/>.</summary>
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
