using System.Text;
using System.Text.RegularExpressions;

namespace Yorunami.Content.Tests;

/// <summary>The game's texts spell a word in one way. "World/spelling.csv" lists the words that were spelt in several.</summary>
public sealed class SpellingLint : ContentLint
{
    // The sources and their columns that players read.
    private static readonly (string File, string Columns)[] Spoken =
    [
        ("Tables/InitLoad/M_Language", "Japanese"), ("Tables/Server/letters", "title text"),
        ("Tables/Master/m_main_tutorial_step", "description"), ("Tables/Master/m_resource_type", "name description"),
        ("Tables/Master/m_achievement", "name description"), ("Tables/Master/m_achievement_daily", "name description"),
        ("Tables/Master/m_item", "name description"), ("Tables/Master/m_login_bonus_daily", "name description"),
        ("Tables/Shop/m_shop_product", "name description"), ("Tables/Shop/m_product_package", "name description"),
        ("Tables/Shop/m_discount_shop", "name description"), ("Tables/Shop/m_exchange_shop", "name description"),
        ("World/texts", "title japanese"), ("World/story/scenes", "japanese"), ("World/unit-lines", "words"),
        ("World/quests", "name description"), ("World/chapters", "story"), ("World/pages", "hint"),
        ("World/enemies", "name wish skills passive"), ("World/raids", "wish"), ("World/unions", "why effect"),
        ("World/units", "personality attack active passive battle_line gacha_line active_effect passive_effect"),
        ("World/discs", "name effect description"), ("World/effects", "description"),
    ];

    [Fact]
    public void AWordIsSpeltInOneWay()
    {
        var rules = Rows("World/spelling").ConvertAll(row => (Wrong: new Regex(row["wrong"]), Right: row["right"]));
        Report(
            from said in Said().Concat(SaidByCode())
            from rule in rules
            let found = rule.Wrong.Match(said.Text)
            where found.Success
            select $"{said.Place}: '{found.Value}' is written {rule.Right}");
    }

    /// <summary>Old forms of characters, such as 殘, look Chinese to the players.</summary>
    [Fact]
    public void ACharacterIsInUse()
    {
        // Old forms and rare characters are not in the first set of JIS, which ends at 98 72 in this encoding.
        var common = CodePagesEncodingProvider.Instance.GetEncoding("shift_jis")!;
        Report(
            from said in Said().Concat(SaidByCode())
            from letter in said.Text.Where(letter => letter is >= '\u4E00' and <= '\u9FFF')
            where common.GetBytes([letter]) is not [< 0x98, _] and not [0x98, < 0x9F]
            select $"{said.Place}: '{letter}' is rare or out of use");
    }

    // All texts of the sources that players read.
    private static IEnumerable<(string Text, string Place)> Said() =>
        from source in Spoken
        from row in Rows(source.File)
        let place = row.Fault("")
        from column in source.Columns.Split(' ')
        select (row[column], $"{place.File}({place.Line})");

    // The few texts that players read and that stand in the client's code. A text without kana isn't one of them, but a note for
    // the log.
    private static IEnumerable<(string Text, string Place)> SaidByCode() =>
        from text in TextFlow.Client.Literals.Except(LanguageLint.KeysOf(TextFlow.Client))
        where text.Value.Any(letter => letter is >= '\u3041' and <= '\u30FF')
        select (text.Value, text.Place);

    private static List<SourceRow> Rows(string file) => SourceRow.ReadAll(file + ".csv", Content.ReadText(file + ".csv"));
}
