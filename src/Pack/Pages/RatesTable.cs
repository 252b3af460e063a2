namespace Yorunami.Pack;

/// <summary>
/// Lists each gacha's chances by stars, as the rows of a table. They come from the same source as the server's own rates.
/// </summary>
internal static class RatesTable
{
    /// <summary>The line of a text in whose place this table is shown.</summary>
    public const string Placeholder = "{rates}";

    public static IEnumerable<string> Rows(WorldSources world) =>
        world["gachas"].Select(Row).Distinct().Prepend("!ガチャ|★5|★4|★3|★2|★1");

    private static string Row(SourceRow gacha)
    {
        var rates = gacha.Words("rates").Reverse().Select(rate => rate == "0" ? "―" : rate + "%");
        return $"{gacha["name"]}|{string.Join('|', rates)}";
    }
}
