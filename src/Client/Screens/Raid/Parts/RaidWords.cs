namespace Yorunami.Client;

/// <summary>Numbers with their units set small.</summary>
public static class RaidWords
{
    public static string Points(int points) => $"{GameUtilTool.NumberThreeSprite(points)}<size=13> pt</size>";

    public static string Place(int rank) =>
        $"{(rank >= RaidEventManager.Unranked ? "-" : rank)}<size=15>{LanguageManager.Get("raidBoss16")}</size>";
}
