using System.Text.Json.Nodes;

namespace Yorunami.Content.Tests;

/// <summary>The packed tables keep to the rules of <see cref="MasterCsvCheckManager"/>.</summary>
public sealed class RuleTableLint : ContentLint
{
    // Columns that have another name in the tables than in the rules. The client reads them by their position.
    private static readonly Dictionary<(string Table, string Column), (string, string)> OtherNames = new()
    {
        [("m_effect_list", "effect_id")] = ("m_effect_list", "effect_data_id"),
        [("m_attach_buff", "rejected_target")] = ("m_attach_buff", "reject_target"),
        [("m_union_skill_breakdown", "union_type")] = ("m_union_skill_breakdown", "type"),
        [("m_treasure_box", "id")] = ("treasure_boxes", "box"),
    };

    // A table that the rules name and that doesn't exist. A unit's category is only a number that its forms share.
    private const string Unlisted = "m_unit_category";

    // The finding about a target that is missing in the rules, though the client knows it and some discs have it.
    private static readonly string Tolerated = $"value_target '{(int)EDiscTargetType.HIT}'";

    [Fact]
    public void ThePackedTablesKeepTheRules() =>
        Report(Findings(PackedTables()).Where(finding => !finding.Contains(Tolerated)));

    [Theory]
    [InlineData("m_effect_list", "\n20101,10001,", "\n20101,19999,", "effect_id '19999' is not in m_game_effect_data.effect_id")]
    [InlineData("m_quest", "Maps/B01/B01_Map", "Maps/Z01/Z01_Map", "m_quest.csv(2): scene 'Maps/Z01/Z01_Map' is none of")]
    [InlineData("m_disc", "value_target", "target", "m_disc has no column value_target")]
    public void ABreachIsNamedWithItsPlace(string table, string sound, string broken, string expected)
    {
        var tables = PackedTables();
        tables[table] = tables[table].Replace(sound, broken);
        Assert.Contains(Findings(tables), finding => finding.Contains(expected));
    }

    [Fact]
    public void TheRuleTextKeepsItsOrderAndHasNoBlanks()
    {
        var text = MasterCsvCheckManager.instance.checkStr;
        Assert.Equal(
            "m_disc m_effect_list m_quest m_quest_hard m_active_skill m_passive_skill m_attach_buff m_union_skill_breakdown "
            + "m_union_skill m_unit m_unit_base",
            string.Join(' ', JsonNode.Parse(text)!.AsObject().Select(table => table.Key)));
        Assert.Contains("""
            "effect_pos":[0,10,11,12,13,14,2,3,4,50,51,52,53,54]},"m_quest":{"m_chapter_id":{"m_chapter":"id"},
            """, text);
    }

    // The text of each packed table by its name.
    private static Dictionary<string, string> PackedTables() =>
        TableLint.ReadPacked().ToDictionary(table => Path.GetFileName(table.Key), table => table.Value);

    private static IEnumerable<string> Findings(Dictionary<string, string> tables) =>
        from table in JsonNode.Parse(MasterCsvCheckManager.instance.checkStr)!.AsObject()
        from column in table.Value!.AsObject()
        from finding in Findings(tables, table.Key, column.Key, column.Value!)
        select finding;

    // rule: The values that the column may have, or the table and the column in which they stand.
    private static IEnumerable<string> Findings(Dictionary<string, string> tables, string table, string column, JsonNode rule)
    {
        if (Cells(tables, table, column) is not { } cells) return [$"{table} has no column {column}"];
        if (rule is JsonArray members) return Outside(members.Select(member => $"{member}"), $"none of {rule.ToJsonString()}");

        var (other, key) = rule.AsObject().Single();
        if (other == Unlisted) return [];
        if (Cells(tables, other, $"{key}") is not { } keys) return [$"{other} has no column {key}"];

        // 0 stands for none.
        return Outside(keys.Select(cell => cell.Value).Append("0"), $"not in {other}.{key}");

        IEnumerable<string> Outside(IEnumerable<string> allowed, string complaint) =>
            cells.ExceptBy(allowed, cell => cell.Value)
                .Select(cell => $"{table}.csv({cell.Line}): {column} '{cell.Value}' is {complaint}");
    }

    // The values in a column with their lines, or null if there is no such column. A cell may list several values, and is empty
    // in a row that continues another one.
    private static List<(int Line, string Value)>? Cells(Dictionary<string, string> tables, string table, string column)
    {
        (table, column) = OtherNames.GetValueOrDefault((table, column), (table, column));
        using var row = new TableReader(tables.GetValueOrDefault(table, ""));
        if (!row.HasColumn(column)) return null;

        List<(int, string)> cells = [];
        while (row.Read())
        {
            cells.AddRange(row[column].Split([',', '|'], StringSplitOptions.RemoveEmptyEntries)
                .Select(value => (row.Line, value)));
        }

        return cells;
    }
}
