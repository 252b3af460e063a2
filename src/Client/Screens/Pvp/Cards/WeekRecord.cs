/*
 * Shows one player's results for this week; with no matches played, the rate reads 0% because
 * cycleRate guards the division.
 */
namespace Yorunami.Client;

public sealed class WeekRecord : Component
{
    [Wired] public Counter winTxt = null!, loseTxt = null!, drawTxt = null!;
    [Wired] public Text winScaleTxt = null!;

    public void Show(PVPRecordData record)
    {
        winTxt.Show(record.cycleWins);
        loseTxt.Show(record.cycleDefeats);
        drawTxt.Show(record.cycleDraw);
        winScaleTxt.Value = $"{record.cycleRate}%";
    }
}
