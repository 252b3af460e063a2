namespace Yorunami.Server;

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

        // A dungeon that is open only on some weekdays closes at midnight. Clients recognise such a dungeon by its end time. They
        // can't use the weekday above: Sunday is 0, which also stands for a dungeon that is always open.
        if (dungeon.Days.Count > 0) entrance["event_end_time"] = GameCalendar.EndOf(Period.Day, now);
        if (dungeon.Kind == Dungeon.Festival) festival.AddTerms(entrance, id, now);
        return entrance;
    }

    // Of the box that each quest's last wave leaves, the map shows the likeliest treasure of every rarity.
    private IEnumerable<Gift> FindsIn(int dungeonId)
    {
        var quests = tables.Quests.Values.Where(quest => quest.Kind == QuestKind.Dungeon && quest.Group == dungeonId);
        foreach (var boxId in quests.Select(quest => quest.LastBox.Id).Distinct())
        {
            foreach (var equallyRare in tables.Boxes[boxId].GroupBy(row => row.Treasure.Rarity))
                yield return equallyRare.MaxBy(row => row.Weight).Treasure.Gift;
        }
    }
}
