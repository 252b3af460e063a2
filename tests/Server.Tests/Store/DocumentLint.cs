namespace Yorunami.Server.Tests;

public sealed class DocumentLint() : ServerTest
{
    private const string GivenUp = "given up";

    [Fact]
    public void Each_property_that_was_ever_stored_is_listed_and_none_is_lost_by_mistake()
    {
        var migrations = Server.Do(() => Server.Get<Database>().Rows<string>("SELECT name FROM migrations"));
        var findings =
            Findings(DocumentProperties.Stored, DocumentProperties.Listed(), migrations.Except(DocumentProperties.Known)).ToList();
        Assert.True(findings is [], $"src/Server/Store/Documents/document-properties.txt:\n{string.Join('\n', findings)}");
    }

    [Fact]
    public void A_property_with_a_new_name_has_a_migration_or_may_be_lost()
    {
        (string, string)[] listed =
        [
            ("document.Gold", ""), ("document.Mood", ""), ("document.Wish", "document.Hope"), ("document.Song", "songs-1"),
            ("document.Hat", GivenUp),
        ];
        Assert.Equal(["document.Coins", "document.Mood", "document.Wish"],
            Findings(["document.Gold", "document.Coins"], listed, ["songs-1"]).Select(finding => finding.Split(':')[0]));
    }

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
