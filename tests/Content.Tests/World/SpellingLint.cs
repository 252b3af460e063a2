using System.Text.RegularExpressions;

namespace Yorunami.Content.Tests;

/// <summary>What the game says spells a word in one way: "World/spelling.csv" has those that went astray before.</summary>
public sealed class SpellingLint : ContentLint
{
    /// <summary>The columns that players read, in the sources whose words are the game's own.</summary>
    private static readonly (string File, string Column)[] Spoken =
    [
        ("Tables/InitLoad/M_Language", "Japanese"), ("Tables/Master/m_main_tutorial_step", "description"),
        ("Tables/Server/letters", "title"), ("Tables/Server/letters", "text"),
        ("World/texts", "title"), ("World/texts", "japanese"), ("World/story/scenes", "japanese"), ("World/unit-lines", "words"),
        ("World/quests", "name"), ("World/quests", "description"), ("World/chapters", "story"), ("World/pages", "hint"),
        ("World/enemies", "wish"), ("World/enemies", "skills"), ("World/enemies", "passive"), ("World/raids", "wish"),
        ("World/units", "personality"), ("World/units", "battle_line"), ("World/units", "gacha_line"), ("World/unions", "why"),
        ("World/units", "active_effect"), ("World/units", "passive_effect"), ("World/unions", "effect"), ("World/discs", "effect"),
    ];

    [Fact]
    public void AWordIsSpeltInOneWay()
    {
        var rules = Rows("World/spelling").ConvertAll(row => (Wrong: new Regex(row["wrong"]), Right: row["right"]));
        Report(
            from source in Spoken
            from row in Rows(source.File)
            from rule in rules
            let found = rule.Wrong.Match(row[source.Column])
            where found.Success
            let fault = row.Fault($"'{found.Value}' is written {rule.Right}")
            select $"{fault.File}({fault.Line}): {fault.Message}");
    }

    private static List<SourceRow> Rows(string file) => SourceRow.ReadAll(file + ".csv", Content.ReadText(file + ".csv"));
}
