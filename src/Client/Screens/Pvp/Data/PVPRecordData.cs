using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A player's PVP results: of all time, of this week, and in the red-and-white season.</summary>
public sealed class PVPRecordData
{
    public int totalWins { get; set; }
    public int totalDefeats { get; set; }
    public int totalDraw { get; set; }
    public int cycleWins { get; set; }
    public int cycleDefeats { get; set; }
    public int cycleDraw { get; set; }
    public int redwhiteWins { get; set; }
    public int redwhiteDefeats { get; set; }
    public int redwhiteDraw { get; set; }
    public int redwhiteCoin { get; set; }

    public float totalRate => WinRate(totalWins, totalWins + totalDefeats + totalDraw);
    public float cycleRate => WinRate(cycleWins, cycleWins + cycleDefeats + cycleDraw);
    public float redwhiteRate => WinRate(redwhiteWins, redwhiteWins + redwhiteDefeats + redwhiteDraw);

    public void ReadData(JsonObject data)
    {
        totalWins = data.IntOrKept("totalWins", totalWins);
        totalDefeats = data.IntOrKept("totalDefeats", totalDefeats);
        totalDraw = data.IntOrKept("totalDraw", totalDraw);
        cycleWins = data.IntOrKept("cycleWins", cycleWins);
        cycleDefeats = data.IntOrKept("cycleDefeats", cycleDefeats);
        cycleDraw = data.IntOrKept("cycleDraw", cycleDraw);
        redwhiteWins = data.IntOrKept("redwhiteWins", redwhiteWins);
        redwhiteDefeats = data.IntOrKept("redwhiteDefeats", redwhiteDefeats);
        redwhiteDraw = data.IntOrKept("redwhiteDraw", redwhiteDraw);
        redwhiteCoin = data.IntOrKept("redwhiteCoin", redwhiteCoin);
    }

    /// <summary>Counts a two-against-two match for its result screen.</summary>
    public void Count(bool won, bool forCamp)
    {
        int camp = forCamp ? 1 : 0;
        if (won)
            (totalWins, cycleWins, redwhiteWins) = (totalWins + 1, cycleWins + 1, redwhiteWins + camp);
        else
            (totalDefeats, cycleDefeats, redwhiteDefeats) = (totalDefeats + 1, cycleDefeats + 1, redwhiteDefeats + camp);
    }

    public void CountDraw(bool forCamp) =>
        (totalDraw, cycleDraw, redwhiteDraw) = (totalDraw + 1, cycleDraw + 1, redwhiteDraw + (forCamp ? 1 : 0));

    private static float WinRate(int wins, int matches) => matches == 0 ? 0 : MathF.Round((float)wins / matches * 100);
}
