namespace Yorunami.Client;

/// <summary>What the special map shows of a dungeon.</summary>
internal static class DungeonLook
{
    extension(DungeonItemData dungeon)
    {
        /// <summary>
        /// Whom it is visited for: a unit that can be found there, else the first of its enemies; none for an event that the
        /// tables don't know.
        /// </summary>
        public MUnitStructureList? Star => dungeon.finds.Find(find => find.type == MResourceType.Unit) is { } unit
            ? MasterDataManage.GetMasterData<MUnit>(unit.id)?.structureData
            : dungeon.Enemy;

        private MUnitStructureList? Enemy =>
            MasterDataManage.All<MDungeonQuest>().FirstOrDefault(quest => quest.m_dungeon_id == dungeon.id) is { } first
                ? MasterDataManage.GetMasterData<MEnemy>(first.m_enemy_id_1)?.structureData
                : null;

        public bool IsForTodayOnly => dungeon is { event_end_time: > 0, dungeonType: DungeonType.DungeonNormal };

        /// <summary>Until when it lasts; empty for one that is always there.</summary>
        public string Period => dungeon switch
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
