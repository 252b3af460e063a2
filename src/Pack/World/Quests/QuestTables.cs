namespace Yorunami.Pack;

/// <summary>
/// Normal, hard and dungeon quests, which share one layout. An id is 11, 12 or 13, then chapter or dungeon, then quest.
/// </summary>
internal sealed class QuestTables(WorldSources world, EnemyTables enemies, RewardTables rewards, Script script)
{
    private const int Normal = 110_000, Hard = 120_000, Dungeon = 130_000;
    private const int Candidates = 6, QuestsAChapter = 10, DungeonWaves = 3, Festival = 3;
    private const int WoodenBox = 1, SilverBox = 2, GoldenBox = 3;
    private const int White = 255;
    private const int HpBetweenWaves = 10, SecondsBetweenWaves = 5, BossEntrance = 10122;

    private static readonly int[] HardLight = [255, 214, 224];

    /// <summary>How often in a hundred a wave leaves the wooden, silver, golden and rainbow box.</summary>
    private static readonly int[] BoxRates = [25, 8, 2, 0], HardBoxRates = [25, 16, 6, 2];

    public DerivedTable[] Derive()
    {
        var story = world["quests"].Select(StoryQuest).ToList();
        var dungeons = world["dungeons"]
            .Select(dungeon => world["dungeon-grades"].Select(grade => DungeonQuest(dungeon, grade)).ToList());
        return
        [
            TableOf("Quest/m_quest", [story], StoryColumns),
            TableOf("Quest/m_quest_hard", [[.. story.Select(Harder)]], StoryColumns),
            TableOf("Quest/m_dungeon_quest", dungeons, DungeonColumns),
            Dungeons(),
        ];
    }

    private QuestPlan StoryQuest(SourceRow quest)
    {
        var chapter = quest.Among(world["chapters"], "chapter", quest["chapter"]);
        var (number, index) = (quest.Int("chapter"), quest.Int("quest"));
        var (first, last) = ChapterTable.LevelsOf(chapter);
        var named = KindsOf(quest);
        var boss = named.Find(EnemyTables.IsBoss);
        var light = LightOf(quest);
        return new(Normal + number * 100 + index, number, index, quest["name"], quest["description"], chapter)
        {
            Energy = quest.Int("energy"), Waves = quest.Int("waves"), Chapter = number,
            Level = Curves.Whole(first + (last - first) * (index - 1.0) / (QuestsAChapter - 1)),
            Enemies = boss is null ? named : KindsOf(chapter),
            Crowd = CrowdOf(quest),
            Light = light,
            Map = chapter[light?["rain"] == "1" ? "rain_map" : boss is null ? "map" : "boss_map"],
            SubBoss = quest["sub_boss"] == "" ? null : enemies.KindOf(quest, quest["sub_boss"]),
            Boss = boss,
            LastBox = boss is null ? (WoodenBox, 60) : (SilverBox, 100),
        };
    }

    private SourceRow? LightOf(SourceRow row) => row["light"] == "" ? null : row.Among(world["lights"], "id", row["light"]);

    private static QuestPlan Harder(QuestPlan quest) => quest with
    {
        Id = quest.Id - Normal + Hard, Level = quest.Level + Curves.HardLevels, IsHard = true,
        Energy = Curves.Whole(quest.Energy * Curves.HardEnergy),
        LastBox = quest.Boss is null ? (SilverBox, 60) : (GoldenBox, 100),
    };

    private QuestPlan DungeonQuest(SourceRow dungeon, SourceRow grade)
    {
        var stage = dungeon.Among(world["chapters"], "chapter", dungeon["chapter"]);
        var (number, index, kinds) = (dungeon.Int("id"), grade.Int("grade"), KindsOf(dungeon));
        var name = $"{dungeon["name"]} {grade["name"]}";
        var isFestival = dungeon.Int("kind") == Festival;
        return new(Dungeon + number * 100 + index, number, index, name, dungeon["description"], stage)
        {
            Map = OwnOr(stage, dungeon, "map"), Light = LightOf(dungeon), Energy = grade.Int("energy"), Waves = DungeonWaves, Level = grade.Int("level"),
            Chapter = ChapterTable.At(world, grade.Int("level")),
            Enemies = kinds, SubBoss = grade["sub_boss"] == "1" ? kinds[0] : null,
            Crowd = Curves.Crowd(ChapterTable.At(world, grade.Int("level")), index),
            LastBox = (dungeon.Int("box") + (isFestival ? index - 1 : 0), 100), RewardsFirstClear = !isFestival,
        };
    }

    private static string OwnOr(SourceRow chapter, SourceRow dungeon, string column) =>
        dungeon[column] == "" ? chapter[column] : dungeon[column];

    private static (int First, int Most) CrowdOf(SourceRow quest) => quest["crowd"].Split('-') switch
    {
        [""] => Curves.Crowd(quest.Int("chapter"), quest.Int("quest")),
        [var first, var most] when int.TryParse(first, out var least) && int.TryParse(most, out var greatest) => (least, greatest),
        _ => throw quest.Fault("a crowd is written 2-3"),
    };

    private List<SourceRow> KindsOf(SourceRow row) => [.. row.Words("enemies").Select(key => enemies.KindOf(row, key))];

    private static DerivedTable TableOf(string name, IEnumerable<List<QuestPlan>> chains, Func<QuestPlan, int, object[]> columns)
    {
        var table = new DerivedTable(name);
        foreach (var chain in chains)
        {
            foreach (var (place, quest) in chain.Index()) table.Add(columns(quest, chain.ElementAtOrDefault(place + 1)?.Id ?? 0));
        }
        return table;
    }

    private object[] StoryColumns(QuestPlan quest, int next) =>
    [
        new { id = quest.Id, m_chapter_id = quest.Group },
        Fight(quest, next),
        new { m_reward_id_clear = ClearReward(quest) },
        Drops(quest, [.. (quest.IsHard ? HardBoxRates : BoxRates).Select((rate, place) => (WoodenBox + place, rate))]),
        Staging(quest),
    ];

    // The higher the grade, the more often the dungeon's box falls before the last wave too.
    private object[] DungeonColumns(QuestPlan quest, int next) =>
    [
        new { id = quest.Id, m_dungeon_id = quest.Group },
        Fight(quest, next),
        new { clear_reward_player_exp = Curves.PlayerExperienceOfQuest(quest.Energy) },
        Drops(quest, [(quest.LastBox.Box, 30 * quest.Index), (0, 0), (0, 0), (0, 0)]),
        Staging(quest),
    ];

    private object[] Fight(QuestPlan quest, int next) =>
    [
        new
        {
            quest_index = quest.Index, next_m_quest_id = next, name = quest.Name, description = quest.Description,
            mission_en = quest.Energy, battle_num = quest.Waves,
        },
        CandidatesOf(quest),
        new
        {
            enemy_num_min = quest.Crowd.First, enemy_num_max = quest.Crowd.Most,
            sub_boss_wave_index = quest.SubBoss is null ? 0 : quest.Waves,
            m_enemy_id_sub_boss = EnemyOf(quest, quest.SubBoss, EnemyRank.SubBoss),
            m_enemy_id_boss = EnemyOf(quest, quest.Boss, EnemyRank.Boss),
        },
    ];

    private IEnumerable<object> CandidatesOf(QuestPlan quest)
    {
        var kinds = quest.Enemies.CountBy(kind => kind).ToList();
        return Enumerable.Range(0, Candidates).SelectMany(place => new[]
        {
            DerivedTable.Cell($"m_enemy_id_{place + 1}", EnemyOf(quest, kinds.ElementAtOrDefault(place).Key, EnemyRank.Small)),
            DerivedTable.Cell($"appearance_rate_{place + 1}", kinds.ElementAtOrDefault(place).Value * 10),
        });
    }

    private int EnemyOf(QuestPlan quest, SourceRow? kind, EnemyRank rank) =>
        kind is null ? 0 : enemies.IdOf(kind, rank, quest.Chapter, quest.Level);

    private object[] Drops(QuestPlan quest, (int Box, int Rate)[] boxes) =>
    [
        new { scene = $"Maps/{quest.Map}/{quest.Map}_Map" },
        new { last_wave_drop_rate = quest.LastBox.Rate, last_wave_drop_treasure_box_id = quest.LastBox.Box },
        boxes.Select((each, place) => DerivedTable.Cell($"treasure_box_id_{place + 1}", each.Box)),
        boxes.Select((each, place) => DerivedTable.Cell($"drop_box_{place + 1}_rate", each.Rate)),
        new { is_great_boss = quest.Boss is not null, is_show_warning = quest.Boss is not null },
        new { m_reward_id_first_clear = quest.RewardsFirstClear ? FirstClearReward(quest) : 0 },
    ];

    private int ClearReward(QuestPlan quest) => rewards.Add(quest.Id * 10 + 1, "クリア報酬", quest.Name, "experience",
        (RewardTables.Experience, 0, Curves.PlayerExperienceOfQuest(quest.Energy)),
        (RewardTables.RequestPoints, 0, 10 * WorthOf(quest)));

    private int FirstClearReward(QuestPlan quest) => rewards.Add(quest.Id * 10 + 2, "初回クリア報酬", quest.Name, "crystal",
        (RewardTables.FreeCrystals, 0, (quest.Boss is null ? 30 : 150) * WorthOf(quest)));

    private static int WorthOf(QuestPlan quest) => quest.IsHard ? Curves.HardRewards : 1;

    private object Staging(QuestPlan quest) => new
    {
        novra_pre_battle = script.LabelOrNone($"{quest.Id}_before"), novra_first_start_top = "", novra_first_start_bottom = "",
        novra_last_end_top = script.LabelOrNone($"{quest.Id}_boss"), novra_last_end_bottom = "",
        novra_win = script.LabelOrNone($"{quest.Id}_win"),
        color = TintOf(quest), general_camera = "General1", boss_camera = "Boss",
        boss_stage_show = quest.Boss is null ? 0 : BossEntrance,
        hp_recovery_scale = HpBetweenWaves, skills_cd = SecondsBetweenWaves, bg_sound = quest.Stage["music"],
        enemy_position_normal = PackedPaths.EnemyFormation, enemy_position_subboss = PackedPaths.EnemyFormation,
        enemy_position_bigboss = "Boss_Formation",
        friend_position_normal = PackedPaths.FriendFormation, friend_position_subboss = PackedPaths.FriendFormation,
        friend_position_bigboss = PackedPaths.FriendFormation,
    };

    private static string TintOf(QuestPlan quest)
    {
        int[] light = quest.Light is { } row ? [row.Int("red"), row.Int("green"), row.Int("blue")] : [White, White, White];
        return string.Join('|', quest.IsHard ? light.Zip(HardLight, (one, other) => one * other / White) : light);
    }

    /// <summary>When each dungeon is open; only the server reads this.</summary>
    private DerivedTable Dungeons()
    {
        var table = new DerivedTable("Server/dungeons");
        foreach (var dungeon in world["dungeons"])
        {
            var backdrop = OwnOr(dungeon.Among(world["chapters"], "chapter", dungeon["chapter"]), dungeon, "backdrop");
            table.Add(new
            {
                id = dungeon.Int("id"), kind = dungeon.Int("kind"), name = dungeon["name"], description = dungeon["description"],
                days = dungeon["days"], week = dungeon.OptionalInt("week"),
                image_resource_name = "tab-" + backdrop, image_background = backdrop,
            });
        }
        return table;
    }
}
