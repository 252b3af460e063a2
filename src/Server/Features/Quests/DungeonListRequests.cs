/*
 * Answers one route by taking the weekday from the call's time, filtering the dungeon table with
 * it and writing an entrance for each dungeon that is left.
 */
namespace Yorunami.Server;

/// <summary>The entrances of the special map: those of the dungeons that are open today.</summary>
internal sealed class DungeonListRequests(QuestTables tables) : Feature
{
    public override void AddRoutes(Routes routes) => routes.Add(ApiPaths.SPECIAL_MAP_FIND_DUNGEONS, List);

    private void List(Call call)
    {
        var today = GameCalendar.WeekdayOf(call.Now);
        var open = tables.Dungeons.Where(dungeon => dungeon.Value.IsOpenOn(today));
        call.Answer["dungeons"] = new JsonArray([.. open.Select(dungeon => Entrance(dungeon.Key, dungeon.Value, today))]);
    }

    /// <summary>
    /// A dungeon without days of its own gets 0 as its open day. Otherwise it gets the number of
    /// the weekday that List filtered by, such as 3 on a Wednesday.
    /// </summary>
    private static JsonObject Entrance(int id, Dungeon dungeon, DayOfWeek today) => new()
    {
        ["id"] = id,
        ["m_dungeon_entrance_id"] = dungeon.Kind,
        ["name"] = dungeon.Name,
        ["description"] = dungeon.Description,
        ["image_resource_name"] = dungeon.Tab,
        ["image_background"] = dungeon.Backdrop,
        ["daily_dungeon_open_day"] = dungeon.Days.Count == 0 ? 0 : (int)today,
    };
}
