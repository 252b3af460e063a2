using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>How a red-and-white season ended, and what the player gets for it.</summary>
public sealed class PVPRedWhiteRewardData : SysRedwhiteData
{
    /// <summary>The player's camp: 0 red, 1 white.</summary>
    public int redWhite { get; set; }

    public int rewardCount { get; set; }

    public override void ReadData(JsonObject data)
    {
        base.ReadData(data);
        redWhite = data.IntOrKept("redWhite", redWhite);
        rewardCount = data.IntOrKept("rewardCount", rewardCount);
    }
}
