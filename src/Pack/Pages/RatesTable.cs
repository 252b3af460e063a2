namespace Yorunami.Pack;

/// <summary>Every gacha's chances by stars, as the lines of a table. They come from the rows that the server draws by.</summary>
internal static class RatesTable
{
    /// <summary>The line of a text that the table takes the place of.</summary>
    public const string Placeholder = "{rates}";

    public static IEnumerable<string> Rows(WorldSources world) =>
        world["gachas"].Select(Row).Distinct().Prepend("!ガチャ|★5|★4|★3|★2|★1");

    private static string Row(SourceRow gacha) =>
        $"{gacha["name"]}|{string.Join('|', gacha.Words("rates").Reverse().Select(rate => rate == "0" ? "―" : rate + "%"))}";
}
