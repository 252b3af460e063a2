using System.Text.RegularExpressions;

namespace Yorunami.Server.Tests;

public sealed partial class DocumentLint() : ServerTest
{
    private const string GivenUp = "given up";

    [Fact]
    public void EachPropertyThatWasEverStoredIsListedAndNoneIsLostByMistake()
    {
        var migrations = Server.Do(() => Server.Get<Database>().Rows<string>("SELECT name FROM migrations"));
        var findings =
            Findings(DocumentProperties.Stored.Keys, DocumentProperties.Listed(), migrations.Except(DocumentProperties.Known)).ToList();
        Assert.True(findings is [], $"src/Server/Store/Documents/document-properties.txt:\n{string.Join('\n', findings)}");
    }

    [Fact]
    public void APropertyWithANewNameHasAMigrationOrMayBeLost()
    {
        (string, string)[] listed =
        [
            ("document.Gold", ""), ("document.Mood", ""), ("document.Wish", "document.Hope"), ("document.Song", "songs-1"),
            ("document.Hat", GivenUp),
        ];
        Assert.Equal(["document.Coins", "document.Mood", "document.Wish"],
            Findings(["document.Gold", "document.Coins"], listed, ["songs-1"]).Select(finding => finding.Split(':')[0]));
    }

    [Fact]
    public void EachPropertyThatMayHoldATimeSaysWhatItMeans()
    {
        var silent = DocumentProperties.Stored.Where(property => TimeAttribute.KindOf(property.Value) is null)
            .Where(property => $"{property.Value.PropertyType}".Contains(nameof(Int64))).Select(property => property.Key);
        Assert.True(silent.ToList() is [], $"No [Time(...)] on {string.Join(", ", silent)}: where does it go with a wrong clock?");
    }

    [Fact]
    public void AColumnThatIsAnEndSaysWhetherItIsAPlayersRight()
    {
        string[] others = ["bosses.ends", "bosses.spared_until", "blows.fights_until", "guild_applications.lapses", "payments.until"];
        var ends = Server.Get<Database>().Rows<string>("""
            SELECT tables.name || '.' || columns.name
            FROM sqlite_schema AS tables JOIN pragma_table_info(tables.name) AS columns WHERE tables.type = 'table'
            """).Where(column => EndOfSomething().IsMatch(column) && !column.EndsWith(".valid_until"));
        var unclear = ends.Except(others).ToList();
        Assert.True(unclear is [], $"""
            {string.Join(", ", unclear)}: if a player may use something until then, call it valid_until, and no wrong clock will take
            it away. Else name it here.
            """);
    }

    [GeneratedRegex(@"[._](until|ends?|lapses?|expir\w*|valid)(_|$)")]
    private static partial Regex EndOfSomething();

    private static IEnumerable<string> Findings(
        IEnumerable<string> stored, IEnumerable<(string Name, string Fate)> listed, IEnumerable<string> migrations) =>
    [
        // Else no later game could do without the property: it would take today's saves for newer ones.
        .. stored.Except(listed.Select(property => property.Name)).Select(name => $"{name}: list it, and never remove it"),
        .. from property in listed
           where !stored.Contains(property.Name) && !migrations.Append(GivenUp).Contains(property.Fate)
           select $"{property.Name}: players have it stored, and no class reads it any more. Write behind it the migration that "
               + $"carries it over (\"{property.Name}: moods-1\"), or \"{GivenUp}\" if it may be lost",
    ];
}
