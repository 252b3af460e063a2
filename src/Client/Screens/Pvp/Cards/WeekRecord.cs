namespace Yorunami.Client;

/// <summary>Shows a player's wins, defeats and draws of this week, and their win rate.</summary>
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
