namespace Yorunami.Server;

/// <summary>Lists the dungeons that a player can enter now, for the special map.</summary>
internal sealed class DungeonListRequests(QuestTables tables, Festival festival) : Feature
{
    public override void AddRoutes(Routes routes) => routes.Add(ApiPaths.SPECIAL_MAP_FIND_DUNGEONS, List);

    private void List(Call call) => call.Answer["dungeons"] = tables.Dungeons
        .Where(dungeon => Unlocks.IsOpen(call.Player, Unlock.SpecialStages) && dungeon.Value.IsOpenAt(call.Now))
        .ToJsonArray(dungeon => Entrance(dungeon.Key, dungeon.Value, call.Now));

    private JsonObject Entrance(int id, Dungeon dungeon, long now)
    {
        var entrance = new JsonObject
        {
            ["id"] = id,
            ["m_dungeon_entrance_id"] = dungeon.Kind,
            ["name"] = dungeon.Name,
            ["description"] = dungeon.Description,
            ["image_resource_name"] = dungeon.Tab,
            ["image_background"] = dungeon.Backdrop,
            ["daily_dungeon_open_day"] = dungeon.Days.Count == 0 ? 0 : (int)GameCalendar.WeekdayOf(now),
            ["finds"] = FindsIn(id).ToJsonArray(gift => gift.ToJson()),
        };

        // A dungeon that isn't open every day closes at midnight. Only by this time can the client tell the two kinds apart: on
        // Sundays, the weekday above is 0 for both.
        if (dungeon.Days.Count > 0) entrance["event_end_time"] = GameCalendar.EndOf(Period.Day, now);
        if (dungeon.Kind == Dungeon.Festival) festival.AddTerms(entrance, id, now);
        return entrance;
    }

    // The likeliest thing in each kind of treasure box that the quests of a dungeon leave.
    private IEnumerable<Gift> FindsIn(int dungeonId)
    {
        var quests = tables.Quests.Values.Where(quest => quest.Kind == QuestKind.Dungeon && quest.Group == dungeonId);
        foreach (var box in quests.Select(quest => quest.LastBox.Box).Distinct())
        {
            foreach (var kind in tables.Boxes[box].GroupBy(row => row.Treasure.Rarity))
                yield return kind.MaxBy(row => row.Weight).Treasure.Gift;
        }
    }
}
