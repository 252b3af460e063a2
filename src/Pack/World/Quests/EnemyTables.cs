namespace Yorunami.Pack;

/// <summary>
/// Makes the tables of the enemies and of the raid bosses. When a quest asks for an enemy, a row for its kind, role, chapter
/// and level is added. The digits of the row's id are a 6, two for the kind, one for the chapter, and three for the level.
/// </summary>
internal sealed class EnemyTables
{
    private const int MostSkills = 3;

    // Added to the numbers from which ids are made, so that sub-bosses and the skills of raid bosses have ids of their own.
    private const int SubBossOffset = 50, RaidOffset = 90;

    private const int FirstRaidId = 700_000, FirstSkillId = 60_000;
    private const double SubBossZoom = 1.3;

    // How often an enemy makes its ordinary attack, compared with each of its skills.
    private static readonly (int Ordinary, int Skill) Weights = (60, 20), SoloistsWeights = (25, 45);

    private static readonly string[] Ranks = ["small", "soloist", "boss"];

    private readonly DerivedTable enemies = new("Quest/m_enemy"), raids = new("RaidBoss/m_raid_boss");
    private readonly HashSet<int> ids = [];
    private readonly Dictionary<SourceRow, Repertoire> repertoires;

    private readonly WorldSources world;
    private readonly SkillTables skills;
    private readonly StructureTable structures;

    public EnemyTables(WorldSources world, SkillTables skills, StructureTable structures)
    {
        this.world = world;
        this.skills = skills;
        this.structures = structures;
        var misfit = world["enemies"].Find(kind => !Ranks.Contains(kind["rank"]));
        if (misfit is not null) throw misfit.Fault($"'{misfit["rank"]}' is no rank", Ranks);
        RequireOwnNumbers(world["enemies"]);
        repertoires = world["enemies"].ToDictionary(kind => kind, kind => AddSkills(kind, kind.Int("number"), kind.Element()));
        foreach (var enemy in world["first-battle"]) AddFirstBattleEnemy(enemy);
        foreach (var raid in world["raids"]) AddRaidBoss(raid);
    }

    public DerivedTable[] Tables => [enemies, raids];

    public SourceRow KindOf(SourceRow asker, string key) => asker.FindIn(world["enemies"], "id", key);

    public static bool IsBoss(SourceRow kind) => kind["rank"] == "boss";

    /// <summary>Whether a kind of enemy has a single trick, which it does more often than its ordinary attack.</summary>
    public static bool IsSoloist(SourceRow kind) => kind["rank"] == "soloist";

    public static string VoiceFolder(SourceRow kind) => IsBoss(kind) ? kind["id"] : kind["figure"];

    public int Register(SourceRow kind, EnemyRole role, int chapter, int level)
    {
        var number = kind.Int("number") + (role == EnemyRole.SubBoss ? SubBossOffset : 0);
        var id = 6_000_000 + number * 10_000 + chapter * 1000 + level;
        var isNew = ids.Add(id);
        if (isNew) AddEnemy(id, kind, role, level, Curves.Enemy(role, level, chapter), repertoires[kind]);
        return id;
    }

    // Two kinds with the same number would also have the same skills.
    private static void RequireOwnNumbers(List<SourceRow> kinds)
    {
        var allowed = Enumerable.Range(1, SubBossOffset - 1).Select(number => $"{number}").ToList();
        var fitting = kinds.Where(kind => allowed.Contains(kind["number"])).DistinctBy(kind => kind["number"]);
        var misfit = kinds.Except(fitting).FirstOrDefault();
        if (misfit is null) return;

        var free = allowed.Except(kinds.Select(kind => kind["number"]));
        throw misfit.Fault($"the number {misfit["number"]} isn't free", free);
    }

    private void AddFirstBattleEnemy(SourceRow enemy)
    {
        var kind = KindOf(enemy, enemy["enemy"]);
        var stats = new Stats(enemy.Int("hp"), Attack: 30, Magic: 30, Guard: 90, enemy.Int("speed"), Luck: 0);
        var onlyOrdinaryAttack = new Repertoire([repertoires[kind].ActiveIds[0]], PassiveId: null, Weights);

        // These enemies always attack the best target. All others often aim at random.
        AddEnemy(enemy.Int("id"), kind, EnemyRole.Small, level: 1, stats, onlyOrdinaryAttack, aimsAtRandom: false);
    }

    private void AddEnemy(
        int id, SourceRow kind, EnemyRole role, int level, Stats stats, Repertoire repertoire, bool aimsAtRandom = true)
    {
        // The name of a sub-boss begins with "big" (大きな). Soloists have names of their own, which stay as they are.
        var isSubBoss = role == EnemyRole.SubBoss;
        var prefix = isSubBoss && !IsSoloist(kind) ? "大きな" : "";
        var figure = $"{kind["figure"]}-{kind.Element().Key()}";
        enemies.Add(
            new { id, name = prefix + kind["name"], description = kind["wish"] },
            new { m_elemental_id = kind.Element() },
            StatColumns(level, stats),
            repertoire.SkillColumns,
            new
            {
                drop_gold = Curves.EnemyGold(role, level), kill_reward_unit_exp = Curves.EnemyExperience(role, level),
                m_unit_structure_list_id = structures.Register(figure, isSubBoss ? SubBossZoom : kind.Number("zoom")),
            },
            StructureTable.SkillPoints,
            new { image_resource_name = figure, m_hit = Curves.Hit, is_random_ai = aimsAtRandom },
            repertoire.WeightColumns);
    }

    private void AddRaidBoss(SourceRow raid)
    {
        var kind = KindOf(raid, raid["boss"]);
        var isRare = raid["rare"] == "1";
        var level = isRare ? Curves.RareRaidLevel : Curves.RaidLevel;

        // A fight with a rare boss costs three times as many penlights (mission_en), and brings three times as much.
        var worth = isRare ? 3 : 1;

        var stats = Curves.Enemy(EnemyRole.Boss, level, ChapterTable.NumberFor(world, level));
        var figure = $"{kind["figure"]}-{raid.Element().Key()}";
        var repertoire = AddSkills(kind, RaidOffset + raid.Int("number"), raid.Element());
        raids.Add(
            new { id = FirstRaidId + raid.Int("number"), name = raid["name"], description = raid["wish"] },
            new { m_elemental_id = raid.Element() },
            StatColumns(level, stats with
            {
                Hp = stats.Hp * Curves.RaidHpFactor, Guard = Curves.Rounded(stats.Guard * Curves.RaidGuardFactor),
            }),

            // Effects such as poison take a percentage of this number. A percentage of the real HP would be too much.
            new { hp_for_effects = stats.Hp },
            repertoire.SkillColumns,
            repertoire.WeightColumns,
            new
            {
                m_unit_structure_list_id = structures.Register(figure, raid.Number("zoom")), image_resource_name = figure,
                m_hit = Curves.Hit,

                // The table of enemies calls this column is_random_ai. In this table, the client finds it only as isRandomAI.
                isRandomAI = true,
                is_rare = isRare, mission_en = worth,
                after_m_quest_id = raid.OptionalInt("after"),
                battle_duration_seconds = Curves.RaidSeconds, boss_splash_img = raid["place"], eyes = raid["eyes"],

                // Rewards are written as type-id-amount. Only an item needs an id.
                find_reward = $"{RewardTables.FreeCrystals}-0-{10 * worth}",
                attack_reward = $"{RewardTables.Gold}-0-{5000 * worth}",
                kill_reward = $"{RewardTables.GachaPoints}-0-{100 * worth}|{RewardTables.Item}-30020-{worth}",
                find_personal_pt = 1000 * worth, attack_personal_pt = 500 * worth,
                kill_personal_pt = 3000 * worth, society_pt = 100 * worth,
            });
    }

    private static object StatColumns(int level, Stats stats) => new
    {
        lv = level, hp = stats.Hp, attack = stats.Attack, guard = stats.Guard, magic = stats.Magic,
        speed = stats.Speed, resistant = Curves.Resistance, luck = stats.Luck,
    };

    private Repertoire AddSkills(SourceRow kind, int numberInIds, Element element)
    {
        var idForPassive = FirstSkillId + numberInIds * 10;
        var firstActiveId = idForPassive + 1;
        var user = new SkillUser(element, UsesMagic: false, VoiceCues.NameOf(VoiceFolder(kind), "skill"));
        var actives = kind["skills"].Split('／').Select(text => NamedSkill(text, kind)).ToList();
        if (actives.Count > MostSkills) throw kind.Fault($"an enemy has at most {MostSkills} skills");

        // The row can name a list of visual effects. It belongs to the last attack among the skills, if there is an attack.
        var greatAttack = actives.Select(skill => skill.Plan).LastOrDefault(plan => plan.Kind == SkillKind.Attack);
        greatAttack?.OwnEffectList = kind.OptionalInt("show");
        foreach (var (place, (name, plan)) in actives.Index())
        {
            // The first skill is the ordinary attack. If it has several targets, it is shown like the other skills.
            var isShownAsOrdinary = place == 0 && plan.Aim.Count == 1;

            // The last skill can be a finale. The enemy uses it only when a target has less than this percentage of its HP.
            var isLast = place == actives.Count - 1;
            var finaleHpPercent = isLast ? kind.OptionalInt("finale") : 0;
            var use = new SkillUse(WaitSeconds: 0, Gauge: 0, isShownAsOrdinary, finaleHpPercent);
            skills.AddActive(firstActiveId + place, name, plan, user, use);
        }

        int? passiveId = null;
        if (kind["passive"] != "")
        {
            var (name, plan) = NamedSkill(kind["passive"], kind);
            skills.AddPassive(idForPassive, name, plan, element);
            passiveId = idForPassive;
        }
        return new Repertoire(
            [.. Enumerable.Range(firstActiveId, actives.Count)], passiveId, IsSoloist(kind) ? SoloistsWeights : Weights);
    }

    private static (string Name, SkillPlan Plan) NamedSkill(string text, SourceRow kind)
    {
        if (text.Split('：', 2) is not [var name, var effect]) throw kind.Fault($"'{text}': a skill is written 名前：効果");
        return (name, EffectText.Parse(effect, kind));
    }

    private sealed record Repertoire(int[] ActiveIds, int? PassiveId, (int Ordinary, int Skill) Weights)
    {
        public IEnumerable<object> SkillColumns =>
        [
            .. Columns("m_passive_skill_id_{0}", place => place == 0 ? $"{PassiveId}" : ""),
            .. Columns("m_active_skill_id_{0}", place => place < ActiveIds.Length ? ActiveIds[place] : ""),
        ];

        public IEnumerable<object> WeightColumns => Columns("m_active_skill_id_{0}_rate", place => WeightOf(place));

        private int WeightOf(int place)
        {
            if (place == 0) return Weights.Ordinary;
            return place < ActiveIds.Length ? Weights.Skill : 0;
        }

        // The cells of columns whose names differ only in a number, for which {0} stands.
        private static IEnumerable<object> Columns(string name, Func<int, object> cellAt) =>
            Enumerable.Range(0, MostSkills).Select(place => DerivedTable.Cell(string.Format(name, place + 1), cellAt(place)));
    }
}
