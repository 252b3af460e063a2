/*
 * Checks how BattleResultData.Decode reads the JSON of a battle's result: what may be null or
 * absent, and which holes must make it throw. Read lays a case's changes over the Least block, so
 * a case names only what differs from it.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client.Tests;

public sealed class ResultRecordTests
{
    private const string Least = """
        {"updatedItems":[],"updatedUnits":[],"treasureBoxs":null,"playerExp":"50","unitExp":null,"drop":null,"playerBefor":0}
        """;

    [Fact]
    public void TheLeastBlockReadsAsNothingWon()
    {
        var result = Read("{}");
        Assert.Equal((50, 0, 0, 0), (result.playerExp, result.dropGold, result.player_beforRank, result.NewRaidBossId));
        Assert.Empty(result.treasureBoxs);
        Assert.Null(result.firstClearItems);
        Assert.Empty(Read("""{"firstClearRewards":[]}""").firstClearItems!);
    }

    /// <summary>
    /// The time is far above the range of a 32-bit number and comes as text, so it must be read as
    /// a 64-bit value.
    /// </summary>
    [Fact]
    public void ARaidBossesEndIsReadInFull() => Assert.Equal(
        1_800_000_000_000, Read("""{"raidBossId":7,"foundRecordId":3,"raidBossEndTime":"1800000000000"}""").raidBossEndTime);

    /// <summary>
    /// An exception is not enough: it must be of a kind that ReplyReading.IsMalformed recognises,
    /// or the case fails.
    /// </summary>
    [Theory]
    [InlineData("""{"updatedUnits":null}""")]
    [InlineData("""{"updatedItems":[3]}""")]
    [InlineData("""{"updatedItems":[{"itemId":1}]}""")]
    [InlineData("""{"treasureBoxs":"none"}""")]
    [InlineData("""{"firstClearRewards":{}}""")]
    [InlineData("""{"drop":{}}""")]
    [InlineData("""{"playerBefor":{"rank":1}}""")]
    [InlineData("""{"raidBossId":0}""")]
    [InlineData("{}", "treasureBoxs")]
    [InlineData("{}", "playerBefor")]
    public void ABlockWithAHoleIsRefused(string changes, string without = "") =>
        Assert.True(ReplyReading.IsMalformed(Assert.ThrowsAny<Exception>(() => Read(changes, without))));

    private static BattleResultData Read(string changes, string without = "")
    {
        var block = JsonNode.Parse(Least)!.AsObject();
        // A JsonNode can have only one parent, so a value is cloned before it moves into the other
        // tree.
        foreach (var (key, value) in JsonNode.Parse(changes)!.AsObject()) block[key] = value?.DeepClone();
        block.Remove(without);
        var result = new BattleResultData();
        result.Decode(block);
        return result;
    }
}
