namespace Yorunami.Client;

/// <summary>One side of the battle on the stage.</summary>
public sealed class BattleTroops : Component
{
    public const string FriendSide = "Friend";
    public const string EnemySide = "Enemy";

    public const int LastSlot = -1;

    private SceneObject? formation;
    private List<BattleHero> heros = [];

    // The slot of the default target. If there is none, this is the number of slots.
    private int defaultTargetIndex;
    private bool hasEntered;

    public bool IsFriend => Owner.Name == FriendSide;

    public BattleCombinationHero? battleCombinationUnit { get; private set; }

    private bool HasDefaultTarget => defaultTargetIndex < heros.Count;

    /// <summary>The units' views in slot order.</summary>
    public IReadOnlyList<BattleHero> GetHeros() => heros;

    public List<UnitLogic> GetHeroBusinessList() => heros.ConvertAll(hero => hero.mUnitLogic);

    public CombinationHeroLogic? GetCombinationHeroLogic() => battleCombinationUnit?.Logic;

    /// <summary>Builds the side, unless it is built. A wave may need it before this component has started.</summary>
    public void InitOnce()
    {
        if (formation == null) Init();
    }

    public void Init()
    {
        // When units are destroyed, the numbering of units usually starts again. From wave to wave it goes on, because the
        // tutorial's guide finds the enemies by the numbers in their names.
        heros.ForEach(hero => hero.KeepNumbering());
        battleCombinationUnit?.KeepNumbering();
        formation?.DestroyNow();
        battleCombinationUnit?.Owner.DestroyNow();

        var data = BattleData.GetInstance();
        var units = CreateUnits(data);

        // Each formation has a variant for each number of units, whose name ends with that number.
        formation = LoadFormation(data.questData.FormationName(IsFriend) + units.Count);
        heros = PlacesOf(formation, units.Count);
        foreach (var (place, unit) in heros.Zip(units)) place.InitUnitLogic(unit);
        battleCombinationUnit = new SceneObject("Combination", Owner).Add<BattleCombinationHero>();
        battleCombinationUnit.InitUnitLogic(new CombinationHeroLogic(units, data.unionSkillDatas) { isFriend = IsFriend });
        defaultTargetIndex = 0;
        hasEntered = false;
    }

    /// <summary>Takes over the formation, the units and the default target from the troops of another camera set-up.</summary>
    public void BattleTroopsCopy(BattleTroops other)
    {
        formation = other.formation;
        heros = other.heros;
        battleCombinationUnit = other.battleCombinationUnit;
        defaultTargetIndex = other.defaultTargetIndex;
        hasEntered = other.hasEntered;
        formation?.SetParent(Owner);
        battleCombinationUnit?.Owner.SetParent(Owner);
    }

    /// <summary>
    /// Lets the figures walk to their places before the wave is set up, except those of units with the given ids of the unit
    /// table. For the rules this changes nothing.
    /// </summary>
    public void WalkOn(IReadOnlyList<int>? notInArr = null)
    {
        InitOnce();
        foreach (var hero in Present(notInArr)) hero.WalkOn();
    }

    /// <summary>
    /// Lets the side's units enter the stage, except those with the given ids of the unit table. Each formation does this once,
    /// unless <paramref name="force"/> is true.
    /// </summary>
    public void UnitInToStage(IReadOnlyList<int>? notInArr = null, bool force = false)
    {
        if (hasEntered && !force) return;
        hasEntered = true;
        foreach (var hero in Present(notInArr)) hero.EnterStage();
    }

    /// <summary>
    /// The side's default target: the enemy that is attacked, or the selected hero. If this unit has died, the next living unit
    /// becomes the default target. Null when there is none.
    /// </summary>
    public BattleHero? GetDefaultTarget() =>
        HasDefaultTarget ? MoveTarget(defaultTargetIndex, direction: 1, IsEligible) : null;

    /// <summary>
    /// Makes the next unit with full energy the default target, and returns it. If there is none, this is null, and the side
    /// loses its default target.
    /// </summary>
    public BattleHero? GetNextDefaultTargetOfEnergyFull(bool forward)
    {
        var direction = forward ? 1 : -1;
        return MoveTarget(defaultTargetIndex + direction, direction, unit => IsEligible(unit) && unit.IsEnergyFull);
    }

    /// <param name="index">A slot, or <see cref="LastSlot"/>.</param>
    public BattleHero? SetDefaultTarget(int index)
    {
        var slot = index == LastSlot ? heros.Count - 1 : index;
        if (slot < 0 || slot >= heros.Count) return null;
        defaultTargetIndex = slot;
        return heros[slot];
    }

    public BattleHero? SetDefaultTarget(string unitUIName)
    {
        var slot = heros.FindIndex(hero => hero.mUnitLogic.unitUIName == unitUIName);
        return slot < 0 ? null : SetDefaultTarget(slot);
    }

    protected override void OnStarted() => InitOnce();

    private static List<BattleHero> PlacesOf(SceneObject formation, int count)
    {
        var places = formation.GetAllInTree<BattleHero>(includeInactive: true).Take(count).ToList();
        while (places.Count < count)
        {
            var place = new SceneObject("Place", formation).Add<BattleHero>();
            places.Add(place);
            place.id = places.Count;
        }

        return places;
    }

    private List<UnitLogic> CreateUnits(BattleData data)
    {
        var units = new List<UnitLogic>();
        var records = (IsFriend ? data.friends : data.enemys) ?? [];
        foreach (var record in records.OrderBy(record => record.pos))
        {
            // A unit that isn't in the tables has no HP.
            if (record.maxHp < 1)
            {
                Log.Err("Unknown unit left out of the battle", record.mUnitId);
                continue;
            }

            units.Add(IsFriend ? new HeroLogic(record) : new MonsterLogic(record));
        }

        // A raid boss has lost HP in earlier fights.
        if (!IsFriend && data.questData is BattleRaidEventQuestData raid)
            units.ForEach(boss => boss.unitData.hp = Math.Clamp(raid.bossHp, 1, boss.maxHP));

        return units;
    }

    private SceneObject LoadFormation(string name)
    {
        SceneObject? loaded = null;
        var folder = IsFriend ? PrefabPaths.BATTLE_FRIEND_FORMATION : PrefabPaths.BATTLE_ENEMY_FORMATION;
        ShowGuard.Try(() => loaded = BattleManage.Running.Stage.LoadFormation(folder + name, Owner));
        return loaded ?? new SceneObject(name, Owner);
    }

    private IEnumerable<BattleHero> Present(IReadOnlyList<int>? absentIds) =>
        heros.Where(hero => !hero.HasFallen && absentIds?.Contains(hero.mUnitLogic.unitData.mUnitId) is not true);

    private bool IsEligible(UnitLogic unit) => !unit.IsDead && (!IsFriend || BattleManage.IsLed(unit));

    // Looks from one slot on, round the whole side, for a unit that fits. If none does, the side has no default target any more.
    private BattleHero? MoveTarget(int first, int direction, Func<UnitLogic, bool> fits)
    {
        for (var step = 0; step < heros.Count; step++)
        {
            var slot = (first + step * direction + heros.Count) % heros.Count;
            if (fits(heros[slot].mUnitLogic)) return SetDefaultTarget(slot);
        }

        defaultTargetIndex = heros.Count;
        return null;
    }
}
