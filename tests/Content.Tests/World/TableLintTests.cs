/*
 * Runs TableLint with the lines of "references.txt" over the packed tables, once as they are and
 * once per case with a value broken in memory. ReadPacked reads the files anew for each test, so a
 * replacement reaches neither the files nor another case.
 */
namespace Yorunami.Content.Tests;

/// <summary>All that the tables name exists, and <see cref="TableLint"/> finds what doesn't.</summary>
public sealed class TableLintTests : ContentLint
{
    private static readonly string[] References = File.ReadAllLines(Content.FullPath("Tables/references.txt"));

    [Fact]
    public void EveryIdPictureSoundAndPageThatARowNamesExists() =>
        Report(new TableLint(TableLint.ReadPacked()).Check(References));

    /// <summary>
    /// The last case shows that a gift's id is looked up even when it is 0, which names nothing in
    /// other columns.
    /// </summary>
    [Theory]
    [InlineData("Pvp/m_pvp_wins_reward", "\n1,1,1\n", "\n1,1,77\n", "Pvp/m_pvp_wins_reward.csv(2): m_reward_id '77'")]
    [InlineData("Master/m_item", ",metronome\n", ",metronom\n", "image_resource_name 'metronom' is not in picture:ItemIcon")]
    [InlineData("Master/m_game_effect_data", ",freeze,", ",frieze,", "effect_sound 'frieze' is not in cue")]
    [InlineData("Arena/m_arena_top_reward", "30-30006-2", "30-39999-2", "rewards '30-39999-2'")]
    [InlineData("Master/m_invitation_rule", "10,100411", "10,0", "m_id '0' is not in gift")]
    public void ABrokenReferenceIsNamedWithItsPlace(string table, string sound, string broken, string expected)
    {
        var tables = TableLint.ReadPacked();
        tables[table] = tables[table].Replace(sound, broken);
        Assert.Contains(new TableLint(tables).Check(References), fault => fault.Contains(expected));
    }
}
