/*
 * Builds the part of a reply that carries a player's changed data. Write goes through Entries,
 * where each row ties a Changed flag to a key and to a function that makes its JSON, and runs the
 * rows whose flag is set. The methods below it write single records, some as objects and some as
 * text whose fields are known only by their order.
 */
namespace Yorunami.Server;

/// <summary>A reply's UPDATE_INFO. The client replaces each list whole, so each is sent whole.</summary>
internal static class UpdateBlock
{
    /// <summary>
    /// One flag may bring several keys, as Changed.Progress does with three. The rows that write
    /// text need a lambda, because a method group that returns a string can't be converted to one
    /// that returns a JsonNode.
    /// </summary>
    private static readonly (Changed When, string Key, Func<Player, JsonNode?> Write)[] Entries =
    [
        (Changed.Player, "playerMsg", PlayerRecord.Write),
        (Changed.Discs, "playerDiscs", player => ListOf(player.Discs, disc => DiscText(disc))),
        (Changed.Units, "playerUnits", player => ListOf(player.Units, unit => UnitText(player, unit))),
        (Changed.Items, "playerItems", player => ListOf(player.Items, item => Fields(item.Key, item.Key, item.Value))),
        (Changed.Teams, "unitTeams", player => ListOf(player.Teams, team => TeamRecord(player, team))),
        (Changed.Progress, "npcBattleProcess", player => ListOf(player.Progress, ProgressRecord)),
        (Changed.Progress, "dungeonProcess", player => DungeonRecords(player, Dungeon.ByWeekday)),
        (Changed.Progress, "dungeonChallengeProcess", player => DungeonRecords(player, Dungeon.Challenge)),
        (Changed.Arena, "arenaLog", _ => null),
    ];

    /// <param name="accountCode">Given only in the reply that logs the player in.</param>
    public static JsonObject Write(Player player, Changed changed, string? accountCode)
    {
        var block = new JsonObject();
        foreach (var entry in Entries.Where(entry => changed.HasFlag(entry.When)))
        {
            block[entry.Key] = entry.Write(player);
        }

        // The code goes inside playerMsg, so it is sent only when the changes include
        // Changed.Player. Without that record the indexer gives null and the code is left out.
        if (accountCode is not null && block["playerMsg"] is { } record)
        {
            record["verificationCode"] = accountCode;
        }

        return block;
    }

    /// <summary>
    /// Unit 12 of player 5 with 300 experience, level 4 and master id 1001, evolved but not locked,
    /// becomes "12^5^300^4^1001^1^0".
    /// </summary>
    private static string UnitText(Player owner, OwnedUnit unit) =>
        Fields(unit.Id, owner.Id, unit.Experience, unit.Level, unit.MasterId, unit.IsEvolved ? 1 : 0, unit.IsLocked ? 1 : 0);

    private static string DiscText(OwnedDisc disc) => Fields(disc.Id, disc.MasterId, disc.Slot, disc.UnitId, disc.Created);

    private static JsonObject TeamRecord(Player owner, Team team) => new()
    {
        ["teamId"] = team.Id,
        ["leaderUnitId"] = team.UnitIds[0],
        ["number"] = team.Number,
        ["unionSkill"] = team.UnionSkills,
        ["type"] = (int)team.Kind,
        ["isDefault"] = team.IsDefault ? 1 : 0,
        ["details"] = ListOf(team.UnitIds.Index(), place => MemberRecord(owner.Unit(place.Item), place.Index)),
    };

    /// <summary>
    /// The position is the unit's index in the team's UnitIds, from 0.
    /// </summary>
    private static JsonObject MemberRecord(OwnedUnit unit, int position) =>
        new() { ["unitId"] = unit.Id, ["position"] = position, ["mUnitId"] = unit.MasterId, ["lv"] = unit.Level };

    /// <summary>
    /// Chapters 1, 2 and 3 are written as "1,2,3", and an empty list as an empty text.
    /// </summary>
    private static JsonObject ProgressRecord(QuestProgress progress) => new()
    {
        ["type"] = progress.IsHard ? 1 : 0,
        ["mChapterId"] = progress.ChapterId,
        ["questIndex"] = progress.QuestIndex,
        ["mQuestId"] = progress.QuestId,
        ["unlockChapters"] = string.Join(',', progress.OpenChapters),
    };

    private static JsonArray DungeonRecords(Player player, int kind) => ListOf(
        player.Dungeons.Where(progress => progress.Kind == kind),
        progress => new JsonObject { ["mDungeonId"] = progress.DungeonId, ["mDungeonQuestId"] = progress.QuestId });

    /// <summary>
    /// A null leaves its place empty, so that later fields don't shift: 4, null, 9 becomes "4^^9".
    /// Discs without a unit or slot depend on this.
    /// </summary>
    private static string Fields(params long?[] fields) => string.Join('^', fields);

    private static JsonArray ListOf<T>(IEnumerable<T> items, Func<T, JsonNode?> write) => [.. items.Select(write)];
}
