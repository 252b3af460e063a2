/*
 * Holds the Japanese texts against values taken from the server's rules and from the world's own
 * tables. Promises builds each expected fragment from the current value, so a changed rule fails
 * the theory until its text is reworded. Two facts do the same for a union skill and a disc, whose
 * names and effects come from source rows. All of them read the text through TextOf and look for
 * an exact substring, so digits, units, bars and asterisks must match too.
 */
using Yorunami.Server;

namespace Yorunami.Content.Tests;

/// <summary>Where a text of the game tells a number, it is the one in the server's rules.</summary>
public sealed class PromiseLint : ContentLint
{
    /// <summary>
    /// Hours of 12 and 18, for example, would become "12時・18時", so the text must list them in the
    /// same order as StallHours.
    /// </summary>
    private static readonly string StallTimes = string.Join('・', GameCalendar.StallHours.Select(hour => $"{hour}時"));

    /// <summary>The keys of texts, each with words that the text must contain.</summary>
    public static TheoryData<string, string> Promises => new()
    {
        { "notice.04", $"|行動力|{MinutesOf(EnergyKind.Stamina)}分に1ずつ" },
        { "notice.04", $"|出場券|{MinutesOf(EnergyKind.Arena)}分に1枚ずつ" },
        { "notice.04", $"|ペンライト|{MinutesOf(EnergyKind.Raid)}分に1本ずつ" },
        { "help-story.03", $"行動力は{MinutesOf(EnergyKind.Stamina)}分に1ずつ" },
        { "help-arena.01", $"出場券を{Arena.TicketsPerFight}枚使って" },
        { "help-arena.01", $"{MinutesOf(EnergyKind.Arena)}分に1枚" },
        { "help-arena.02", $"勝ち|{ArenaPoints.OfAWin}pt" },
        { "help-arena.02", $"負け|{ArenaPoints.OfADefeat}pt" },
        { "lessonArenaThree", $"勝てば{ArenaPoints.OfAWin}pt。\\n負けても{ArenaPoints.OfADefeat}pt" },
        { "help-arena.05", $"一日{PvpRecords.MatchesWithMedalsADay}戦" },
        { "help-arena.05", $"勝ち|{PvpRecords.MedalsOfAWin}枚" },
        { "help-arena.05", $"引き分け|{PvpRecords.MedalsOtherwise}枚" },
        { "help-arena.06", $"勝った組、引き分け|{Camps.MedalsOfWinners}枚" },
        { "help-arena.06", $"負けた組|{Camps.MedalsOfLosers}枚" },
        { "help-discs.01", $"{DiscRules.RingSlots}つまで" },
        { "help-discs.03", $"|攻撃|{TypesWhere(usesMagic: false)}" },
        { "help-discs.03", $"|魔力|{TypesWhere(usesMagic: true)}" },
        { "help-raid.05", $"{SystemParameters.GuildFoundingCost:N0}ゴールド" },
        { "help-presents.01", $"**{PostOffice.OrdinaryKeeping.Days}日**" },
        { "help-presents.01", $"**{PostOffice.LongKeeping.Days}日**" },
        { "lessonSaleOne", $"{SystemParameters.TimeSaleHours}時間ごと" },
        { "lessonSaleThree", $"クリスタルを{SystemParameters.TimeSaleRefreshCost}個" },
        { "lessonStallOne", $"一日に{GameCalendar.StallHours.Count}回、{StallTimes}に" },
        { "bonusHour", $"朝{GameCalendar.GameDayStartMinutes / 60}時" },
    };

    /// <summary>
    /// A key may stand in several rows, and each row is a case of its own. The doubled backslash in
    /// a promise is a literal backslash and n in the text, not a line break.
    /// </summary>
    [Theory]
    [MemberData(nameof(Promises))]
    public void ATextTellsTheRulesOwnNumber(string key, string promise) => Assert.Contains(promise, TextOf(key));

    [Fact]
    public void TheFirstUnionSkillDoesWhatItsNoticeTells()
    {
        // The first row counts, so reordering the unions changes which one the notice must
        // describe.
        var union = new WorldSources(Content)["unions"][0];
        Assert.Contains($"{union["name"]}|{union["effect"]}", TextOf("notice.03"));
    }

    /// <summary>A disc that raised attack or magic would do nothing for some of the units that can wear it.</summary>
    [Fact]
    public void TheDiscOfTheLessonHelpsWhoeverWearsIt()
    {
        // Single throws unless exactly one disc has the id.
        var disc = new WorldSources(Content)["discs"].Single(row => row.Int("id") == StartingState.FirstDisc);
        // An effect such as "速度+5" leaves "速度".
        var raised = disc["effect"].Split('+')[0];
        Assert.DoesNotContain(raised, (string[])["攻撃", "魔力"]);
        Assert.Contains($"{raised}が上がる", TextOf("guideDiscWear"));
    }

    // The names of the unit types that rather use their magic, or rather their attack.
    private static string TypesWhere(bool usesMagic) => string.Join('、',
        from type in new WorldSources(Content)["types"]
        where type.Number("magic") > type.Number("attack") == usesMagic
        select type["name"]);

    /// <summary>
    /// Whole minutes: 300 seconds give 5, and a remainder is dropped.
    /// </summary>
    private static int MinutesOf(EnergyKind kind) => Energies.SecondsPerPoint(kind) / 60;

    private static string TextOf(string key)
    {
        var world = new WorldSources(Content);
        // The hand-written table is searched only if the first lookup yields null. There a missing
        // or doubled key throws, so a mistyped key can't pass unnoticed.
        return world["texts"].Find(row => row["key"] == key)?["japanese"]
            ?? world.HandWrittenTable("InitLoad/M_Language").Single(row => row["Key"] == key)["Japanese"];
    }
}
