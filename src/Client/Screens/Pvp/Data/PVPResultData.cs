using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The server's award for a match of two against two.</summary>
public sealed class PVPResultData
{
    private const int Won = 1, Drawn = 2;

    public int winTag { get; set; }

    /// <summary>How many medals the player gets.</summary>
    public int pvpCoin { get; set; }

    /// <summary>How many points the player has won for their camp.</summary>
    public int redWhiteWinPT { get; set; }

    public bool IsVictory => winTag == Won;

    public bool IsDraw => winTag == Drawn;

    public void ReadData(JsonObject? data)
    {
        if (data is null) return;
        winTag = data.Int("winTag");
        pvpCoin = data.Int("pvpCoin");
        redWhiteWinPT = data.Int("redWhiteWinPT");
    }
}
