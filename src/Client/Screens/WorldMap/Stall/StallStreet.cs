namespace Yorunami.Client;

/// <summary>The street of the night stall, which also opens in the morning and at noon: a drawing for each of its hours.</summary>
public static class StallStreet
{
    private const string Night = "adv_bg_street";

    /// <summary>What that picture shows at this hour; only the street changes with the day.</summary>
    public static string AtThisHour(string picture = Night) => picture == Night
        ? new StallHours(DataManage.Parameters.gaybarRefreshTimeS).LatestAt(GlobalManager.GetInstance().NowDateTime) switch
        {
            1 => Night + "-morning",
            2 => Night + "-noon",
            _ => Night,
        }
        : picture;
}
