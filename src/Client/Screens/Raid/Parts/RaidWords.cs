namespace Yorunami.Client;

/// <summary>Texts for the points, times and places in a raid. The units of points and places are written small.</summary>
public static class RaidWords
{
    public static string Points(int points) => $"{GameUtilTool.NumberThreeSprite(points)}<size=13> pt</size>";

    public static string TimeLeft(long milliseconds)
    {
        var left = TimeSpan.FromMilliseconds(Math.Max(milliseconds, 0));
        return left.Days > 0
            ? LanguageManager.Get("raidDaysLeft", left.Days, left.Hours)
            : LanguageManager.Get("raidHoursLeft", left.Hours, left.Minutes);
    }

    public static string Place(int rank) =>
        $"{(rank >= RaidPlace.None ? "-" : rank)}<size=15>{LanguageManager.Get("raidBoss16")}</size>";
}
