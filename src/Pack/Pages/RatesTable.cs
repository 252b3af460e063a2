namespace Yorunami.Pack;

/// <summary>
/// Makes the table of every gacha's chances for units of each number of stars. They come from the same source as the rates by
/// which the server draws.
/// </summary>
internal static class RatesTable
{
    public const string Placeholder = "{rates}";

    /// <summary>The rows of the table, as they are written in the world's texts. The "!" marks the columns' names.</summary>
    public static IEnumerable<string> Rows(WorldSources world) =>
        world["gachas"].Select(Row).Distinct().Prepend("!ガチャ|★5|★4|★3|★2|★1");

    private static string Row(SourceRow gacha)
    {
        // The source begins with the chance for one star, and the table with that for five.
        var rates = gacha.Words("rates").Reverse().Select(rate => rate == "0" ? "―" : rate + "%");
        return $"{gacha["name"]}|{string.Join('|', rates)}";
    }
}
