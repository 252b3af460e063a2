/*
 * Shows clients the progress that QuestPath writes into the player. The story list follows
 * Player.Progress, and the two dungeon lists share Player.Dungeons, divided by the dungeon's kind.
 * Each login also has QuestPath count the cleared chapters again.
 */
namespace Yorunami.Server;

internal sealed class QuestRecords(QuestTables tables, QuestPath path) : Feature
{
    public override void AddSections(Sections sections)
    {
        sections.AddList("npcBattleProcess", player => player.Progress, StoryRecord).WhenChanged(nameof(Player.Progress));
        AddDungeons(sections, "dungeonProcess", Dungeon.ByWeekday);
        AddDungeons(sections, "dungeonChallengeProcess", Dungeon.Challenge);
    }

    // Older versions didn't count the chapters that a player had cleared.
    public override void OnLogin(Call call, bool isFirstOfDay) => path.RecordClearedChapters(call.Player);

    /// <summary>
    /// Progress stores only the dungeon's id, so the kind is looked up in the tables, which must
    /// contain every dungeon that a player has progress in.
    /// </summary>
    private void AddDungeons(Sections sections, string key, int kind) => sections
        .AddList(key, player => player.Dungeons.Where(each => tables.Dungeons[each.DungeonId].Kind == kind), DungeonRecord)
        .WhenChanged(nameof(Player.Dungeons));

    /// <summary>
    /// The chapters stand in the order in which they were added, so 1 and then 2 become "1,2".
    /// </summary>
    private static JsonObject StoryRecord(QuestProgress progress) => new()
    {
        ["type"] = progress.IsHard ? 1 : 0,
        ["mChapterId"] = progress.ChapterId,
        ["questIndex"] = progress.QuestIndex,
        ["mQuestId"] = progress.QuestId,
        ["unlockChapters"] = string.Join(',', progress.OpenChapters),
    };

    private static JsonObject DungeonRecord(DungeonProgress progress) =>
        new() { ["mDungeonId"] = progress.DungeonId, ["mDungeonQuestId"] = progress.QuestId };
}
