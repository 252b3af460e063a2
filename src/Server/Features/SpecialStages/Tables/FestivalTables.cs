namespace Yorunami.Server;

internal sealed class FestivalTables(GameTables tables)
{
    // The columns of a quest that the client reads, in its order.
    private static readonly string[] Fields =
    [
        "id", "quest_index", "next_m_quest_id", "name", "description", "mission_en", "battle_num", "scene",
        "is_great_boss", "is_show_warning", "m_dungeon_id",
        "novra_pre_battle", "novra_first_start_top", "novra_first_start_bottom",
        "novra_last_end_top", "novra_last_end_bottom", "novra_win",
        "color", "general_camera", "boss_camera", "boss_stage_show", "hp_recovery_scale", "skills_cd", "bg_sound",
        "enemy_position_normal", "enemy_position_subboss", "enemy_position_bigboss",
        "friend_position_normal", "friend_position_subboss", "friend_position_bigboss",
    ];

    /// <summary>
    /// The quests of each dungeon, by the dungeon's id. Each quest is one text with "^" between its columns, because clients
    /// get a festival's quests from the server and not from their tables.
    /// </summary>
    public ILookup<int, string> QuestTexts => field ??=
        tables.Grouped("Quest/m_dungeon_quest", "m_dungeon_id", row => string.Join('^', Fields.Select(column => row[column])));
}
