namespace Yorunami.Pack;

/// <summary>
/// An enemy row for each kind, chapter and level that a quest asks for, the first battle's enemies, and the raid bosses.
/// An id is 6, number (two digits, 50 more for a sub-boss), chapter and level (three digits).
/// </summary>
internal sealed class EnemyTables
{
    private const int MostSkills = 3;
    private const int SubBossNumbers = 50, RaidNumbers = 90, FirstRaidId = 700_000;
    private const double SubBossZoom = 1.3;

    private static readonly (int Ordinary, int Skill) Weights = (60, 20), SoloistsWeights = (25, 45);

    private readonly DerivedTable enemies = new("Quest/m_enemy"), raids = new("RaidBoss/m_raid_boss");
    private readonly HashSet<int> ids = [];
    private readonly Dictionary<SourceRow, Repertoire> repertoires;
    private readonly WorldSources world;
    private readonly SkillTables skills;
    private readonly StructureTable structures;

    public EnemyTables(WorldSources world, SkillTables skills, StructureTable structures)
    {
        (this.world, this.skills, this.structures) = (world, skills, structures);
        repertoires = world["enemies"].ToDictionary(kind => kind, kind => AddSkills(kind, kind.Int("number"), kind.Element()));
        foreach (var enemy in world["first-battle"]) AddFirstBattleEnemy(enemy);
        foreach (var raid in world["raids"]) AddRaidBoss(raid);
    }

    public DerivedTable[] Tables => [enemies, raids];

    public SourceRow KindOf(SourceRow asker, string key) => asker.Among(world["enemies"], "id", key);

    public static bool IsBoss(SourceRow kind) => kind["rank"] == "boss";

    /// <summary>It has one trick, and does that more often than not.</summary>
    private static bool IsSoloist(SourceRow kind) => kind["rank"] == "soloist";

    public int IdOf(SourceRow kind, EnemyRank rank, int chapter, int level)
    {
        var number = kind.Int("number") + (rank == EnemyRank.SubBoss ? SubBossNumbers : 0);
        var id = 6_000_000 + number * 10_000 + chapter * 1000 + level;
        if (ids.Add(id)) AddEnemy(id, kind, rank, level, Curves.Enemy(rank, level, chapter), repertoires[kind]);
        return id;
    }

    private void AddFirstBattleEnemy(SourceRow enemy)
    {
        var kind = KindOf(enemy, enemy["enemy"]);
        var stats = new Stats(enemy.Int("hp"), Attack: 30, Magic: 30, Guard: 90, enemy.Int("speed"), Luck: 0);
        var onlyBumps = new Repertoire([repertoires[kind].Actives[0]], null, Weights);
        AddEnemy(enemy.Int("id"), kind, EnemyRank.Small, level: 1, stats, onlyBumps, picksAtRandom: false);
    }

    private void AddEnemy(
        int id, SourceRow kind, EnemyRank rank, int level, Stats stats, Repertoire repertoire, bool picksAtRandom = true)
    {
        var isSubBoss = rank == EnemyRank.SubBoss;
        var figure = $"{kind["figure"]}-{kind.Element().Key()}";
        enemies.Add(
            new { id, name = (isSubBoss && !IsSoloist(kind) ? "大きな" : "") + kind["name"], description = kind["wish"] },
            new { m_elemental_id = kind.Element() },
            StatColumns(level, stats),
            repertoire.SkillColumns,
            new
            {
                drop_gold = Curves.EnemyGold(rank, level), kill_reward_unit_exp = Curves.EnemyExperience(rank, level),
                m_unit_structure_list_id = structures.IdOf(figure, isSubBoss ? SubBossZoom : kind.Number("zoom")),
            },
            StructureTable.Points,
            new { image_resource_name = figure, m_hit = Curves.Hit, is_random_ai = picksAtRandom },
            repertoire.WeightColumns);
    }

    // The client binds this table by header name, so the names here are those of its members.
    private void AddRaidBoss(SourceRow raid)
    {
        var (kind, isRare) = (KindOf(raid, raid["boss"]), raid["rare"] == "1");
        var (level, worth) = isRare ? (Curves.RareRaidLevel, 3) : (Curves.RaidLevel, 1);
        var stats = Curves.Enemy(EnemyRank.Boss, level, ChapterTable.At(world, level));
        var figure = $"{kind["figure"]}-{raid.Element().Key()}";
        var repertoire = AddSkills(kind, RaidNumbers + raid.Int("number"), raid.Element());
        raids.Add(
            new { id = FirstRaidId + raid.Int("number"), name = raid["name"], description = raid["wish"] },
            new { m_elemental_id = raid.Element() },
            StatColumns(level, stats with
            {
                Hp = stats.Hp * Curves.RaidHpFactor, Guard = Curves.Whole(stats.Guard * Curves.RaidGuardFactor),
            }),
            new { hp_for_effects = stats.Hp },
            repertoire.SkillColumns,
            repertoire.WeightColumns,
            new
            {
                m_unit_structure_list_id = structures.IdOf(figure, raid.Number("zoom")), image_resource_name = figure,
                m_hit = Curves.Hit, isRandomAI = true, is_rare = isRare, mission_en = worth,
                after_m_quest_id = raid.OptionalInt("after"),
                battle_duration_seconds = Curves.RaidSeconds, boss_splash_img = raid["place"], eyes = raid["eyes"],
                find_reward = $"79-0-{10 * worth}", attack_reward = $"64-0-{5000 * worth}",
                kill_reward = $"67-0-{100 * worth}|30-30020-{worth}",
                find_personal_pt = 1000 * worth, attack_personal_pt = 500 * worth,
                kill_personal_pt = 3000 * worth, society_pt = 100 * worth,
            });
    }

    private static object StatColumns(int level, Stats stats) => new
    {
        lv = level, hp = stats.Hp, attack = stats.Attack, guard = stats.Guard, magic = stats.Magic,
        speed = stats.Speed, resistant = Curves.Resistance, luck = stats.Luck,
    };

    private Repertoire AddSkills(SourceRow kind, int number, Element element)
    {
        var first = 60_000 + number * 10;
        var user = new SkillUser(element, UsesMagic: false, $"{kind[IsSoloist(kind) ? "figure" : "id"]}-skill");
        var actives = kind["skills"].Split('／').Select(text => NamedSkill(text, kind)).ToList();
        if (actives.Count > MostSkills) throw kind.Fault($"an enemy has at most {MostSkills} skills");
        actives.FindLast(skill => skill.Plan.Kind == SkillKind.Attack).Plan?.Show = kind.OptionalInt("show");
        foreach (var (place, (name, plan)) in actives.Index())
        {
            var finale = place == actives.Count - 1 ? kind.OptionalInt("finale") : 0;
            var use = new SkillUse(WaitSeconds: 0, Gauge: 0, IsOrdinary: place == 0 && plan.Aim.Count == 1, finale);
            skills.AddActive(first + place + 1, name, plan, user, use);
        }
        var repertoire = new Repertoire(
            [.. Enumerable.Range(first + 1, actives.Count)], kind["passive"] == "" ? null : first,
            IsSoloist(kind) ? SoloistsWeights : Weights);
        if (repertoire.Passive is null) return repertoire;
        var passive = NamedSkill(kind["passive"], kind);
        skills.AddPassive(first, passive.Name, passive.Plan, element);
        return repertoire;
    }

    private static (string Name, SkillPlan Plan) NamedSkill(string text, SourceRow kind) =>
        text.Split('：', 2) is [var name, var effect]
            ? (name, EffectText.Parse(effect, kind))
            : throw kind.Fault($"'{text}': a skill is written 名前：効果");

    private sealed record Repertoire(int[] Actives, int? Passive, (int Ordinary, int Skill) Weights)
    {
        public IEnumerable<object> SkillColumns =>
        [
            .. Columns("m_passive_skill_id_{0}", place => place == 0 ? $"{Passive}" : ""),
            .. Columns("m_active_skill_id_{0}", place => place < Actives.Length ? Actives[place] : ""),
        ];

        public IEnumerable<object> WeightColumns =>
            Columns("m_active_skill_id_{0}_rate",
                place => place == 0 ? Weights.Ordinary : place < Actives.Length ? Weights.Skill : 0);

        private static IEnumerable<object> Columns(string name, Func<int, object> value) =>
            Enumerable.Range(0, MostSkills).Select(place => DerivedTable.Cell(string.Format(name, place + 1), value(place)));
    }
}
