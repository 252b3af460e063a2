namespace Yorunami.Server;

/// <summary>The entrances of the special map: those of the dungeons that the player may enter now.</summary>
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
        };

        // Sunday's number is also that of every day, so the end of the day goes along.
        if (dungeon.Days.Count > 0) entrance["event_end_time"] = GameCalendar.EndOf(Period.Day, now);
        if (dungeon.Kind == Dungeon.Festival) festival.AddTerms(entrance, id, now);
        return entrance;
    }
}
