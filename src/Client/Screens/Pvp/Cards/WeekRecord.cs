namespace Yorunami.Client;

/// <summary>The week's wins, defeats and draws, and their rate.</summary>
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
