namespace Yorunami.Content.Tests;

/// <summary>The texts that code and templates name by their keys.</summary>
public sealed class LanguageLint : ContentLint
{
    private const string Table = "Tables/InitLoad/M_Language.csv";

    [Fact]
    public void EveryKeyHasAText() => Report(
        from key in KeysOf(TextFlow.Client).Select(key => (key.Value, key.Place))
            .Concat(Matches(Content.Files("Templates"), @"\blang=""(.+?)"""))
        where LanguageManager.Find(key.Value) is null
        select $"{key.Place}: {Table} has no text '{key.Value}'");

    /// <summary>The game would show the first of two texts, and nobody would notice. What counts is the packed table.</summary>
    [Fact]
    public void NoKeyIsThereTwice()
    {
        var written = Matches([Table], "^([^,#]+),").ToLookup(row => row.Value, row => row.Place);
        using var row = new TableReader(TableLint.ReadPacked()["InitLoad/M_Language"]);
        List<string> keys = [];
        while (row.Read()) keys.Add(row["Key"]);
        Report(
            from key in keys.CountBy(key => key)
            where key.Value > 1
            select $"{string.Join(", ", written[key.Key].DefaultIfEmpty(Table))}: '{key.Key}' is there {key.Value} times: "
                + "keep one row, or give the other text a key of its own");
    }

    /// <summary>The keys in the code that are looked up in the table.</summary>
    internal static HashSet<Literal> KeysOf(TextFlow flow) => TextFlow.Into(
        from call in flow.Calls
        where call.Method is { Name: nameof(LanguageManager.Get), DeclaringType.Name: nameof(LanguageManager) }
        select call.Arguments[0]);
}
