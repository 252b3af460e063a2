namespace Yorunami.Client;

/// <summary>Adds to a dungeon's data what the special map shows of it.</summary>
internal static class DungeonLook
{
    extension(DungeonItemData dungeon)
    {
        /// <summary>
        /// The figure with which the dungeon is shown: a unit that can be found there, or else its first enemy. It is null for an
        /// event without such a unit, because the tables don't have its enemies.
        /// </summary>
        public MUnitStructureList? Star
        {
            get
            {
                var unit = dungeon.finds.Find(find => find.type == MResourceType.Unit);
                return unit is null ? dungeon.Enemy : MasterDataManage.GetMasterData<MUnit>(unit.id)?.structureData;
            }
        }

        private MUnitStructureList? Enemy
        {
            get
            {
                var first = MasterDataManage.All<MDungeonQuest>().FirstOrDefault(quest => quest.m_dungeon_id == dungeon.id);
                return first is null ? null : MasterDataManage.GetMasterData<MEnemy>(first.m_enemy_id_1)?.structureData;
            }
        }

        /// <summary>
        /// Whether the dungeon closes at the end of today. Some normal dungeons are always open and have no end. The others are
        /// open on certain days of the week, and their end is the end of the day.
        /// </summary>
        public bool IsForTodayOnly => dungeon is { event_end_time: > 0, dungeonType: DungeonType.DungeonNormal };

        public string ClosingText => dungeon switch
        {
            { event_end_time: <= 0 } => "",
            { IsForTodayOnly: true } => LanguageManager.Get("specialTodayOnly"),
            _ => DateOf(dungeon.event_end_time),
        };
    }

    private static string DateOf(long milliseconds)
    {
        var end = GlobalManager.GetTime(milliseconds);
        return $"{end.Month:00}/{end.Day:00} {end.Hour:00}：{end.Minute:00} {LanguageManager.Get("zhihou")}";
    }
}
