using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// A player's results in two against two: of all time (total), of this week (cycle), and of this week for a camp (redwhite).
/// </summary>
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

    /// <summary>How many medals the player has.</summary>
    public int redwhiteCoin { get; set; }

    public float totalRate => PercentOf(totalWins, totalWins + totalDefeats + totalDraw);
    public float cycleRate => PercentOf(cycleWins, cycleWins + cycleDefeats + cycleDraw);
    public float redwhiteRate => PercentOf(redwhiteWins, redwhiteWins + redwhiteDefeats + redwhiteDraw);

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

    /// <summary>Counts a match that was won or lost, so that the result screen shows the new numbers.</summary>
    public void Count(bool won, bool forCamp)
    {
        if (won)
        {
            totalWins++;
            cycleWins++;
            if (forCamp) redwhiteWins++;
        }
        else
        {
            totalDefeats++;
            cycleDefeats++;
            if (forCamp) redwhiteDefeats++;
        }
    }

    public void CountDraw(bool forCamp)
    {
        totalDraw++;
        cycleDraw++;
        if (forCamp) redwhiteDraw++;
    }

    private static float PercentOf(int wins, int matches) => matches == 0 ? 0 : MathF.Round((float)wins / matches * 100);
}
