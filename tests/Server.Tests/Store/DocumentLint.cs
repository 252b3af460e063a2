using System.Text.RegularExpressions;

namespace Yorunami.Server.Tests;

/// <summary>
/// What is stored of players must stay readable: no stored property may be lost by mistake, and each stored time says what
/// becomes of it when the clock was wrong.
/// </summary>
public sealed partial class DocumentLint() : ServerTest
{
    private const string GivenUp = "given up";

    [Fact]
    public void EachPropertyThatWasEverStoredIsListedAndNoneIsLostByMistake()
    {
        var rows = Server.Do(() => Server.Get<Database>().Rows<string>("SELECT name FROM migrations"));
        var migrations = rows.Except(DocumentProperties.Known);
        var findings = Findings(DocumentProperties.Current.Keys, DocumentProperties.EverStored(), migrations).ToList();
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
        var findings = Findings(["document.Gold", "document.Coins"], listed, ["songs-1"]);
        Assert.Equal(["document.Coins", "document.Mood", "document.Wish"], findings.Select(finding => finding.Split(':')[0]));
    }

    [Fact]
    public void EachPropertyThatMayHoldATimeSaysWhatItMeans()
    {
        // Times are stored as long numbers.
        var silent = DocumentProperties.Current.Where(property => TimeAttribute.KindOf(property.Value) is null)
            .Where(property => $"{property.Value.PropertyType}".Contains(nameof(Int64)));
        var names = silent.Select(property => property.Key).ToList();
        Assert.True(names is [], $"No [Time(...)] on {string.Join(", ", names)}: where does it go with a wrong clock?");
    }

    [Fact]
    public void AColumnThatIsAnEndSaysWhetherItIsAPlayersRight()
    {
        string[] noRights =
            ["bosses.ends", "bosses.spared_until", "blows.fights_until", "guild_applications.lapses", "payments.until"];
        var columns = Server.Get<Database>().Rows<string>("""
            SELECT tables.name || '.' || columns.name
            FROM sqlite_schema AS tables JOIN pragma_table_info(tables.name) AS columns WHERE tables.type = 'table'
            """);
        var ends = columns.Where(column => EndOfSomething().IsMatch(column) && !column.EndsWith(".valid_until"));
        var unclear = ends.Except(noRights).ToList();
        Assert.True(unclear is [], $"""
            {string.Join(", ", unclear)}: if a player may use something until then, call it valid_until, and no wrong clock will
            take it away. Else name it here.
            """);
    }

    [GeneratedRegex(@"[._](until|ends?|lapses?|expir\w*|valid)(_|$)")]
    private static partial Regex EndOfSomething();

    // What is wrong with the list of stored properties.
    // stored: The properties that this game stores.
    // listed: The properties that any game has stored, each with what has become of it.
    private static IEnumerable<string> Findings(
        IEnumerable<string> stored, IEnumerable<(string Name, string Fate)> listed, IEnumerable<string> migrations)
    {
        // If one weren't listed, a later game without it would take today's saves for newer ones.
        foreach (var name in stored.Except(listed.Select(property => property.Name)))
            yield return $"{name}: list it, and never remove it";

        foreach (var (name, fate) in listed)
        {
            if (stored.Contains(name) || fate == GivenUp || migrations.Contains(fate)) continue;

            yield return $"{name}: players have it stored, and no class reads it any more. Write behind it the migration that "
                + $"carries it over (\"{name}: moods-1\"), or \"{GivenUp}\" if it may be lost";
        }
    }
}
