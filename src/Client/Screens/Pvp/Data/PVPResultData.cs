using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>What the server awards for a two-against-two match.</summary>
public sealed class PVPResultData
{
    public int winTag { get; set; }
    public int pvpCoin { get; set; }
    public int redWhiteWinPT { get; set; }

    public void ReadData(JsonObject? data)
    {
        if (data is null) return;
        winTag = data.Int("winTag");
        pvpCoin = data.Int("pvpCoin");
        redWhiteWinPT = data.Int("redWhiteWinPT");
    }
}
