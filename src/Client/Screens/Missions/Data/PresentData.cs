/*
 * Copies one present out of a JSON object into plain properties, which hold zeros and empty texts
 * until ReadData is called.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// A present in the present box. A player gets it together with a like that another player has sent them.
/// </summary>
public sealed class PresentData
{
    public int messageId { get; set; }
    public int fromPlayer { get; set; }
    public int gender { get; set; }
    public string title { get; set; } = "";
    public string des { get; set; } = "";
    public long effectiveEndTime { get; set; }
    public int giveResType { get; set; }
    public int giveResId { get; set; }
    public int giveResCount { get; set; }
    public string snsIconUrl { get; set; } = "";

    /// <summary>
    /// Assigns each property, so a second call leaves no optional value of the first one behind.
    /// </summary>
    public void ReadData(JsonObject playerMsg)
    {
        // Only this key is read without a fallback value.
        messageId = playerMsg.Int("messageId");
        fromPlayer = playerMsg.Int("fromPlayer", 0);
        gender = playerMsg.Int("gender", 0);
        giveResType = playerMsg.Int("giveResType", 0);
        giveResCount = playerMsg.Int("giveResCount", 0);
        // The fallback is -1 and not 0, so a missing id can be told from an id of 0.
        giveResId = playerMsg.Int("giveResId", -1);
        effectiveEndTime = playerMsg.Long("effectiveEndTime", 0);
        title = playerMsg.Text("title", "");
        des = playerMsg.Text("content", "");
        snsIconUrl = playerMsg.Text("snsIconUrl", "");
    }
}
