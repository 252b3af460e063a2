namespace Yorunami.Client;

/// <summary>
/// The street of the night stall. The stall also opens in the morning and at noon, and there is a picture of the street for
/// each of these hours.
/// </summary>
public static class StallStreet
{
    private const string Night = "adv_bg_street";

    /// <summary>
    /// The name of the picture that shows this backdrop at the present hour. Only the street has several pictures. Any other
    /// backdrop keeps its name.
    /// </summary>
    public static string AtThisHour(string picture = Night)
    {
        if (picture != Night) return picture;

        var hours = new StallHours(DataManage.Parameters.gaybarRefreshTimeS);

        // The day's first gift comes in the morning, and the second at noon.
        return hours.LatestAt(GlobalManager.GetInstance().NowDateTime) switch
        {
            1 => Night + "-morning",
            2 => Night + "-noon",
            _ => Night,
        };
    }
}
