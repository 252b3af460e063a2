namespace Yorunami.Server;

/// <summary>A quest, which is a row of one of the three quest tables. An id of 0 means none.</summary>
/// <param name="Group">The id of the quest's chapter or dungeon.</param>
/// <param name="Index">The quest's place in its chapter or dungeon, from 1.</param>
internal sealed record Quest(int Id, QuestKind Kind, int Group, int Index, int NextId, int Stamina, int Waves)
{
    /// <summary>The enemies from which those of each wave are drawn.</summary>
    public required List<(int EnemyId, int Weight)> Candidates { get; init; }
    public required int FewestEnemies { get; init; }
    public required int MostEnemies { get; init; }
    public required int SubBossWave { get; init; }
    public required int SubBossId { get; init; }
    public required int BossId { get; init; }
    public required bool IsGreatBoss { get; init; }
    public required bool ShowsWarning { get; init; }

    /// <summary>The treasure boxes that any wave may leave, with their chances in per cent.</summary>
    public required List<(int Id, int Rate)> Boxes { get; init; }

    /// <summary>The treasure box that only the last wave may leave, with its chance in per cent.</summary>
    public required (int Id, int Rate) LastBox { get; init; }

    public required int FirstClearRewardId { get; init; }
    public int ClearRewardId { get; init; }

    /// <summary>
    /// The experience that the player gets for a victory in a dungeon. For story quests it is part of the clear reward instead.
    /// </summary>
    public int PlayerExperience { get; init; }

    public int EnemyYieldFactor => Kind == QuestKind.Hard ? 2 : 1;

    public static Quest Read(TableReader row, QuestKind kind)
    {
        var isDungeon = kind == QuestKind.Dungeon;
        var group = row.Int(isDungeon ? "m_dungeon_id" : "m_chapter_id");
        var index = row.Int("quest_index");
        var next = row.Int("next_m_quest_id");
        return new(row.Int("id"), kind, group, index, next, row.Int("mission_en"), row.Int("battle_num"))
        {
            Candidates = NumberedPairs(row, count: 6, n => ($"m_enemy_id_{n}", $"appearance_rate_{n}")),
            FewestEnemies = row.Int("enemy_num_min"),
            MostEnemies = row.Int("enemy_num_max"),
            SubBossWave = row.Int("sub_boss_wave_index"),
            SubBossId = row.Int("m_enemy_id_sub_boss"),
            BossId = row.Int("m_enemy_id_boss"),
            IsGreatBoss = row.Int("is_great_boss") == 1,
            ShowsWarning = row.Int("is_show_warning") == 1,
            Boxes = NumberedPairs(row, count: 4, n => ($"treasure_box_id_{n}", $"drop_box_{n}_rate")),
            LastBox = (row.Int("last_wave_drop_treasure_box_id"), row.Int("last_wave_drop_rate")),
            FirstClearRewardId = row.Int("m_reward_id_first_clear"),
            ClearRewardId = isDungeon ? 0 : row.Int("m_reward_id_clear"),
            PlayerExperience = isDungeon ? row.Int("clear_reward_player_exp") : 0,
        };
    }

    private static List<(int, int)> NumberedPairs(TableReader row, int count, Func<int, (string Id, string Rate)> columns) =>
    [
        .. Enumerable.Range(1, count).Select(columns)
            .Select(names => (Id: row.Int(names.Id), Rate: row.Int(names.Rate)))
            .Where(pair => pair.Id != 0),
    ];
}
