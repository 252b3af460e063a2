/*
 * Turns the rows for story quests, and for dungeons with their grades, into QuestPlan records, and
 * these into table rows. Derive checks the order of the quests, builds the story plans, copies
 * them into hard ones and builds one plan for each dungeon and grade. TableOf then links each plan
 * to its successor and gets the cells from StoryColumns or DungeonColumns, which share the helpers
 * below them. Making the cells has side effects: it registers enemies in the shared EnemyTables
 * and adds rewards to the shared RewardTables, so those hold the quests' entries only after this
 * work.
 */
namespace Yorunami.Pack;

/// <summary>
/// Makes the tables of the normal, the hard and the dungeon quests, which have almost the same columns. The digits of a quest's
/// id are 11 (normal), 12 (hard) or 13 (dungeon), two for the chapter or dungeon, and two for the quest.
/// </summary>
internal sealed class QuestTables(WorldSources world, EnemyTables enemies, RewardTables rewards, Script script)
{
    private const int NormalIds = 110_000, HardIds = 120_000, DungeonIds = 130_000;
    /// <summary>
    /// The table has this many pairs of kind and rate. SmallEnemies fills each pair, with zeros
    /// where the quest has fewer kinds.
    /// </summary>
    private const int SmallEnemyColumns = 6;
    private const int QuestsPerChapter = 10, DungeonWaves = 3;

    /// <summary>
    /// The value of a dungeon's "kind" that gives each grade its own box and leaves out the reward
    /// for the first clear.
    /// </summary>
    private const int FestivalKind = 3;

    /// <summary>
    /// StoryColumns counts up from the wooden box to pair boxes with rates, so these ids must stay
    /// consecutive. The rainbow box, as the fourth, gets 4.
    /// </summary>
    private const int WoodenBox = 1, SilverBox = 2, GoldenBox = 3;
    private const int Brightest = 255;

    private const int HpPercentBetweenWaves = 10, SkillSecondsBetweenWaves = 5;

    // An id of m_game_effect_data.
    private const int BossEntranceEffect = 10122;

    /// <summary>
    /// Red, green and blue factors out of 255. Red stays as it is while green and blue sink, so
    /// plain light becomes 255|214|224 in a hard quest.
    /// </summary>
    private static readonly int[] HardLight = [255, 214, 224];

    // The chances, in per cent, that a wave leaves the wooden, the silver, the golden and the rainbow box.
    private static readonly int[] BoxRates = [25, 8, 2, 0], HardBoxRates = [25, 16, 6, 2];

    public DerivedTable[] Derive()
    {
        // This comes first because StoryQuest spreads the levels over quests 1 to 10, and TableOf
        // takes the order of the rows as the order in which quests open.
        RequireTenQuestsPerChapter();
        // The list is used twice, for the normal and for the hard table. Without ToList each use
        // would build the plans again.
        var story = world["quests"].Select(StoryQuest).ToList();
        // Each dungeon is a chain of its own, so its last grade leads nowhere. The story is a
        // single chain, so quest 10 of a chapter leads to quest 1 of the next.
        var dungeonQuests = world["dungeons"]
            .Select(dungeon => world["dungeon-grades"].Select(grade => DungeonQuest(dungeon, grade)).ToList());
        return
        [
            TableOf("Quest/m_quest", [story], StoryColumns),
            TableOf("Quest/m_quest_hard", [[.. story.Select(HardFormOf)]], StoryColumns),
            TableOf("Quest/m_dungeon_quest", dungeonQuests, DungeonColumns),
            DungeonTable(),
        ];
    }

    // The server opens some features after the tenth quest of a chapter.
    private void RequireTenQuestsPerChapter()
    {
        foreach (var (place, quest) in world["quests"].Index())
        {
            // Counting from 0, the row at place 23 gives 2 and 3, so it must be quest 4 of chapter
            // 3.
            var (chapter, number) = Math.DivRem(place, QuestsPerChapter);
            if (quest.Int("chapter") != chapter + 1 || quest.Int("quest") != number + 1)
                throw quest.Fault($"each chapter has exactly the quests 1 to {QuestsPerChapter}, in this order");
        }
    }

    private QuestPlan StoryQuest(SourceRow quest)
    {
        var chapter = quest.FindIn(world["chapters"], "chapter", quest["chapter"]);
        var chapterNumber = quest.Int("chapter");
        var index = quest.Int("quest");
        var light = LightOf(quest);

        // A quest with a boss names only the boss. The waves before it have the chapter's enemies.
        var named = KindsOf(quest);
        // Null if the quest names no boss. Then the named kinds are its ordinary enemies.
        var boss = named.Find(EnemyTables.IsBoss);

        // Rain is checked last, so it decides the map even for a quest with a boss.
        var mapColumn = boss is null ? "map" : "boss_map";
        if (light?["rain"] == "1") mapColumn = "rain_map";

        var (firstLevel, lastLevel) = chapter.Range("levels");
        // The levels rise evenly from the first quest to the tenth. With levels 10 to 20, quest 1
        // has 10, quest 4 has 10 + 10 * 3 / 9 = 13.33 before rounding, and quest 10 has 20. The
        // 1.0 keeps the division from dropping the fraction too early.
        var level = firstLevel + (lastLevel - firstLevel) * (index - 1.0) / (QuestsPerChapter - 1);
        // Quest 7 of chapter 3 gets 110000 + 300 + 7 = 110307. The index needs two digits at most,
        // or it would run into the chapter's digits.
        return new(NormalIds + chapterNumber * 100 + index, chapterNumber, index, quest["name"], quest["description"])
        {
            Energy = quest.Int("energy"),
            Waves = quest.Int("waves"),
            EnemyChapter = chapterNumber,
            EnemyLevel = Curves.Rounded(level),
            Enemies = boss is null ? named : KindsOf(chapter),
            Crowd = CrowdOf(quest),
            Light = light,
            Map = chapter[mapColumn],
            Music = chapter["music"],
            SubBoss = quest["sub_boss"] == "" ? null : enemies.KindOf(quest, quest["sub_boss"]),
            Boss = boss,
            LastBox = boss is null ? (WoodenBox, Rate: 60) : (SilverBox, Rate: 100),
        };
    }

    /// <summary>
    /// An empty cell means plain light, but an id that lights.csv doesn't have is an error, since
    /// FindIn throws.
    /// </summary>
    private SourceRow? LightOf(SourceRow row) => row["light"] == "" ? null : row.FindIn(world["lights"], "id", row["light"]);

    /// <summary>
    /// Takes a normal plan only, because it exchanges the base of the id: 110307 becomes 120307.
    /// What isn't set here, such as the map, the crowd and EnemyChapter, stays that of the normal
    /// quest, so the enemies gain levels but keep their chapter.
    /// </summary>
    private static QuestPlan HardFormOf(QuestPlan quest) => quest with
    {
        Id = quest.Id - NormalIds + HardIds, EnemyLevel = quest.EnemyLevel + Curves.HardExtraLevels, IsHard = true,
        Energy = Curves.Rounded(quest.Energy * Curves.HardEnergyFactor),
        LastBox = quest.Boss is null ? (SilverBox, Rate: 60) : (GoldenBox, Rate: 100),
    };

    /// <summary>
    /// Sets no Boss, so the columns that depend on one get their values for a quest without a boss.
    /// A sub-boss is the first kind in the dungeon's list, which makes the order of that list
    /// matter.
    /// </summary>
    private QuestPlan DungeonQuest(SourceRow dungeon, SourceRow grade)
    {
        var number = dungeon.Int("id");
        var index = grade.Int("grade");
        var kinds = KindsOf(dungeon);

        // The dungeon has the map and the music of one chapter. The strength of its enemies comes from another chapter: the one
        // whose enemies have the level of this grade.
        var scenery = dungeon.FindIn(world["chapters"], "chapter", dungeon["chapter"]);
        var level = grade.Int("level");
        var enemyChapter = ChapterTable.NumberFor(world, level);

        // A festival has a treasure box of its own for each grade. The numbers of these boxes follow each other.
        var isFestival = dungeon.Int("kind") == FestivalKind;
        // In a festival whose box is 20, grade 1 leaves box 20 and grade 3 leaves box 22. In other
        // dungeons all grades leave the same box.
        var box = dungeon.Int("box");
        if (isFestival) box += index - 1;
        var name = $"{dungeon["name"]} {grade["name"]}";
        return new(DungeonIds + number * 100 + index, number, index, name, dungeon["description"])
        {
            Map = FromDungeonOrChapter(dungeon, scenery, "map"),
            Music = scenery["music"],
            Light = LightOf(dungeon),
            Energy = grade.Int("energy"),
            Waves = DungeonWaves,
            EnemyLevel = level,
            EnemyChapter = enemyChapter,
            Enemies = kinds,
            SubBoss = grade["sub_boss"] == "1" ? kinds[0] : null,
            Crowd = Curves.Crowd(enemyChapter, index),
            LastBox = (box, Rate: 100),

            // The server counts no win in a festival as the first one.
            RewardsFirstClear = !isFestival,
        };
    }

    /// <summary>
    /// The dungeon's own cell wins, and an empty one falls back to the chapter that lends the
    /// scenery.
    /// </summary>
    private static string FromDungeonOrChapter(SourceRow dungeon, SourceRow chapter, string column) =>
        dungeon[column] == "" ? chapter[column] : dungeon[column];

    /// <summary>
    /// A quest can set its own crowd. An empty cell takes the crowd from the curve for its chapter
    /// and number.
    /// </summary>
    private static (int First, int Most) CrowdOf(SourceRow quest) =>
        quest["crowd"] == "" ? Curves.Crowd(quest.Int("chapter"), quest.Int("quest")) : quest.Range("crowd");

    /// <summary>
    /// Keeps repeated kinds, because SmallEnemies turns the repetitions into rates.
    /// </summary>
    private List<SourceRow> KindsOf(SourceRow row) => [.. row.Words("enemies").Select(key => enemies.KindOf(row, key))];

    // Each chain is a list of quests that open one after the other.
    private static DerivedTable TableOf(string name, IEnumerable<List<QuestPlan>> chains, Func<QuestPlan, int, object[]> columns)
    {
        var table = new DerivedTable(name);
        foreach (var chain in chains)
        {
            foreach (var (place, quest) in chain.Index())
            {
                // Past the end of the chain this is null, and the id of the next quest becomes 0.
                var next = chain.ElementAtOrDefault(place + 1);
                table.Add(columns(quest, next?.Id ?? 0));
            }
        }
        return table;
    }

    private object[] StoryColumns(QuestPlan quest, int nextQuestId)
    {
        // The place in the array chooses the box: in a normal quest box 1 gets 25 per cent, box 2
        // gets 8, box 3 gets 2 and box 4 gets 0.
        var rates = quest.IsHard ? HardBoxRates : BoxRates;
        return
        [
            new { id = quest.Id, m_chapter_id = quest.Group },
            QuestAndEnemies(quest, nextQuestId),
            new { m_reward_id_clear = AddClearReward(quest) },
            MapDropsAndFirstReward(quest, [.. rates.Select((rate, place) => (WoodenBox + place, rate))]),
            Staging(quest),
        ];
    }

    private object[] DungeonColumns(QuestPlan quest, int nextQuestId)
    {
        // The last wave always leaves the quest's box. The waves before can leave the same box, more often the higher the grade
        // is. The table has columns for four kinds of boxes, so three kinds stay 0.
        (int, int)[] boxes = [(quest.LastBox.Id, 30 * quest.Index), (0, 0), (0, 0), (0, 0)];
        // The experience for a clear stands in a column of this table, so unlike a story quest a
        // dungeon quest adds no clear reward to the reward tables.
        return
        [
            new { id = quest.Id, m_dungeon_id = quest.Group },
            QuestAndEnemies(quest, nextQuestId),
            new { clear_reward_player_exp = Curves.PlayerExperienceOfQuest(quest.Energy) },
            MapDropsAndFirstReward(quest, boxes),
            Staging(quest),
        ];
    }

    /// <summary>
    /// A sub-boss belongs to the last wave, so its wave index equals the number of waves. Without
    /// one, both the index and the enemy's id are 0.
    /// </summary>
    private object[] QuestAndEnemies(QuestPlan quest, int nextQuestId) =>
    [
        new
        {
            quest_index = quest.Index, next_m_quest_id = nextQuestId, name = quest.Name, description = quest.Description,
            mission_en = quest.Energy, battle_num = quest.Waves,
        },
        SmallEnemies(quest),
        new
        {
            enemy_num_min = quest.Crowd.First, enemy_num_max = quest.Crowd.Most,
            sub_boss_wave_index = quest.SubBoss is null ? 0 : quest.Waves,
            m_enemy_id_sub_boss = RegisterEnemy(quest, quest.SubBoss, EnemyRole.SubBoss),
            m_enemy_id_boss = RegisterEnemy(quest, quest.Boss, EnemyRole.Boss),
        },
    ];

    /// <summary>
    /// As an iterator this runs only when its cells are read, and the small enemies are registered
    /// at that moment.
    /// </summary>
    private IEnumerable<object> SmallEnemies(QuestPlan quest)
    {
        // Equal rows are counted together: the kinds A, A, B give A a rate of 20 and B a rate of
        // 10.
        var kinds = quest.Enemies.CountBy(kind => kind).ToList();
        for (var place = 0; place < SmallEnemyColumns; place++)
        {
            // Past the last kind this yields null and 0, so both the id and the rate in the
            // remaining columns are 0.
            var (kind, count) = kinds.ElementAtOrDefault(place);
            yield return DerivedTable.Cell($"m_enemy_id_{place + 1}", RegisterEnemy(quest, kind, EnemyRole.Small));

            // The rates are weights, so only their proportions matter.
            yield return DerivedTable.Cell($"appearance_rate_{place + 1}", count * 10);
        }
    }

    private int RegisterEnemy(QuestPlan quest, SourceRow? kind, EnemyRole role) =>
        kind is null ? 0 : enemies.Register(kind, role, quest.EnemyChapter, quest.EnemyLevel);

    /// <summary>
    /// The reward for the first clear is added to the reward tables only if the plan allows it.
    /// Otherwise the column holds 0 and no row is made.
    /// </summary>
    private object[] MapDropsAndFirstReward(QuestPlan quest, (int Box, int Rate)[] boxesOfAnyWave) =>
    [
        new { scene = $"Maps/{quest.Map}/{quest.Map}_Map" },
        new { last_wave_drop_rate = quest.LastBox.Rate, last_wave_drop_treasure_box_id = quest.LastBox.Id },
        boxesOfAnyWave.Select((each, place) => DerivedTable.Cell($"treasure_box_id_{place + 1}", each.Box)),
        boxesOfAnyWave.Select((each, place) => DerivedTable.Cell($"drop_box_{place + 1}_rate", each.Rate)),
        new { is_great_boss = quest.Boss is not null, is_show_warning = quest.Boss is not null },
        new { m_reward_id_first_clear = quest.RewardsFirstClear ? AddFirstClearReward(quest) : 0 },
    ];

    /// <summary>
    /// The last digit tells a quest's two rewards apart: quest 110307 has 1103071 for each clear
    /// and 1103072 for the first.
    /// </summary>
    private int AddClearReward(QuestPlan quest) => rewards.Add(quest.Id * 10 + 1, "クリア報酬", quest.Name, "experience",
        (RewardTables.Experience, Id: 0, Curves.PlayerExperienceOfQuest(quest.Energy)),
        (RewardTables.GachaPoints, Id: 0, 10 * RewardFactorOf(quest)));

    private int AddFirstClearReward(QuestPlan quest)
    {
        var crystals = quest.Boss is null ? 30 : 150;
        return rewards.Add(quest.Id * 10 + 2, "初回クリア報酬", quest.Name, "crystal",
            (RewardTables.FreeCrystals, Id: 0, crystals * RewardFactorOf(quest)));
    }

    /// <summary>
    /// Applies to crystals and gacha points. Experience follows from the energy instead, which
    /// HardFormOf has already changed.
    /// </summary>
    private static int RewardFactorOf(QuestPlan quest) => quest.IsHard ? Curves.HardRewardFactor : 1;

    /// <summary>
    /// Scenes are found by labels made from the quest's id, such as 110307_before. The hard form
    /// has another id and therefore its own labels, and a changed id would lose its scenes.
    /// </summary>
    private object Staging(QuestPlan quest) => new
    {
        novra_pre_battle = script.LabelOrNone($"{quest.Id}_before"), novra_first_start_top = "", novra_first_start_bottom = "",

        // This scene is played at the beginning of the last wave, after its title.
        novra_last_end_top = script.LabelOrNone($"{quest.Id}_boss"), novra_last_end_bottom = "",
        novra_win = script.LabelOrNone($"{quest.Id}_win"),
        color = TintOf(quest), general_camera = "General1", boss_camera = "Boss",
        boss_stage_show = quest.Boss is null ? 0 : BossEntranceEffect,
        hp_recovery_scale = HpPercentBetweenWaves, skills_cd = SkillSecondsBetweenWaves, bg_sound = quest.Music,
        enemy_position_normal = PackedPaths.EnemyFormation, enemy_position_subboss = PackedPaths.EnemyFormation,
        enemy_position_bigboss = "Boss_Formation",
        friend_position_normal = PackedPaths.FriendFormation, friend_position_subboss = PackedPaths.FriendFormation,
        friend_position_bigboss = PackedPaths.FriendFormation,
    };

    private static string TintOf(QuestPlan quest)
    {
        int[] light = [Brightest, Brightest, Brightest];
        if (quest.Light is { } row) light = [row.Int("red"), row.Int("green"), row.Int("blue")];
        // Multiplies colour by colour and drops fractions: a light of 200, 180, 100 becomes
        // 200|151|87.
        if (quest.IsHard) light = [.. light.Zip(HardLight, (one, other) => one * other / Brightest)];
        return string.Join('|', light);
    }

    /// <summary>
    /// Has one row for each dungeon, not for each grade. The grades in m_dungeon_quest point to it
    /// by m_dungeon_id.
    /// </summary>
    private DerivedTable DungeonTable()
    {
        var table = new DerivedTable("Server/dungeons");
        foreach (var dungeon in world["dungeons"])
        {
            var chapter = dungeon.FindIn(world["chapters"], "chapter", dungeon["chapter"]);
            var backdrop = FromDungeonOrChapter(dungeon, chapter, "backdrop");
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
