namespace Yorunami.Client;

/// <summary>One side on the stage, "Friend" or "Enemy" after its object's name: its formation and its default target.</summary>
public sealed class BattleTroops : Component
{
    public const string FriendSide = "Friend";
    public const string EnemySide = "Enemy";

    private SceneObject? formation;
    private List<BattleHero> heros = [];
    private int defaultTargetIndex;
    private bool hasEntered;

    public bool IsFriend => Owner.Name == FriendSide;

    public BattleCombinationHero? battleCombinationUnit { get; private set; }

    /// <summary>The units' views in slot order.</summary>
    public IReadOnlyList<BattleHero> GetHeros() => heros;

    public List<UnitLogic> GetHeroBusinessList() => heros.ConvertAll(hero => hero.mUnitLogic);

    public CombinationHeroLogic? GetCombinationHeroLogic() => battleCombinationUnit?.Logic;

    /// <summary>Builds the side unless it stands already: a wave may be set up before the troops' first frame.</summary>
    public void InitOnce()
    {
        if (formation == null) Init();
    }

    /// <summary>Builds the side anew from the battle's data.</summary>
    public void Init()
    {
        heros.ForEach(hero => hero.GiveWay());
        battleCombinationUnit?.GiveWay();
        formation?.DestroyNow();
        battleCombinationUnit?.Owner.DestroyNow();

        var data = BattleData.GetInstance();
        var units = CreateUnits(data);
        formation = LoadFormation(data.questData.FormationName(IsFriend) + units.Count);
        heros = PlacesOf(formation, units.Count);
        foreach (var (place, unit) in heros.Zip(units)) place.InitUnitLogic(unit);
        battleCombinationUnit = new SceneObject("Combination", Owner).Add<BattleCombinationHero>();
        battleCombinationUnit.InitUnitLogic(new CombinationHeroLogic(units, data.unionSkillDatas) { isFriend = IsFriend });
        defaultTargetIndex = 0;
        hasEntered = false;
    }

    /// <summary>Takes over the side from the troops of another camera set-up.</summary>
    public void BattleTroopsCopy(BattleTroops other)
    {
        (formation, heros, battleCombinationUnit) = (other.formation, other.heros, other.battleCombinationUnit);
        (defaultTargetIndex, hasEntered) = (other.defaultTargetIndex, other.hasEntered);
        formation?.SetParent(Owner);
        battleCombinationUnit?.Owner.SetParent(Owner);
    }

    /// <summary>Lets the figures take their places ahead of the wave's set-up. The rules don't know of it.</summary>
    /// <param name="notInArr">Master ids of units that stay away.</param>
    public void WalkOn(IReadOnlyList<int>? notInArr = null)
    {
        InitOnce();
        foreach (var hero in Present(notInArr)) hero.WalkOn();
    }

    /// <param name="notInArr">Master ids of units that stay away.</param>
    /// <param name="force">Lets a formation enter that has entered before.</param>
    public void UnitInToStage(IReadOnlyList<int>? notInArr = null, bool force = false)
    {
        if (hasEntered && !force) return;
        hasEntered = true;
        foreach (var hero in Present(notInArr)) hero.EnterStage();
    }

    /// <summary>
    /// The enemies' default target, or the selected one of the heroes that the player leads. The choice moves on from a dead
    /// unit to the next living one.
    /// </summary>
    public BattleHero? GetDefaultTarget() =>
        defaultTargetIndex < heros.Count ? MoveTarget(defaultTargetIndex, 1, IsEligible) : null;

    public BattleHero? GetNextDefaultTargetOfEnergyFull(bool forward)
    {
        var direction = forward ? 1 : -1;
        return MoveTarget(defaultTargetIndex + direction, direction, unit => IsEligible(unit) && unit.IsEnergyFull);
    }

    /// <param name="index">A slot; -1 is the last.</param>
    public BattleHero? SetDefaultTarget(int index)
    {
        var slot = index == -1 ? heros.Count - 1 : index;
        if (slot < 0 || slot >= heros.Count) return null;
        defaultTargetIndex = slot;
        return heros[slot];
    }

    public BattleHero? SetDefaultTarget(string unitUIName) =>
        heros.FindIndex(hero => hero.mUnitLogic.unitUIName == unitUIName) is >= 0 and var slot ? SetDefaultTarget(slot) : null;

    protected override void OnStarted() => InitOnce();

    private static List<BattleHero> PlacesOf(SceneObject formation, int count)
    {
        var places = formation.GetAllInTree<BattleHero>(true).Take(count).ToList();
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
        foreach (var record in ((IsFriend ? data.friends : data.enemys) ?? []).OrderBy(record => record.pos))
        {
            if (record.maxHp < 1)
            {
                Log.Err("Unknown unit left out of the battle", record.mUnitId);
                continue;
            }

            units.Add(IsFriend ? new HeroLogic(record) : new MonsterLogic(record));
        }

        if (!IsFriend && data.questData is BattleRaidEventQuestData raid)
            units.ForEach(boss => boss.unitData.hp = Math.Clamp(raid.bossHp, 1, boss.maxHP));

        return units;
    }

    private SceneObject LoadFormation(string name)
    {
        SceneObject? loaded = null;
        var folder = IsFriend ? PrefabPaths.BATTLE_FRIEND_FORMATION : PrefabPaths.BATTLE_ENEMY_FORMATION;
        ShowGuard.Start(() => loaded = BattleManage.Running.Stage.LoadFormation(folder + name, Owner));
        return loaded ?? new SceneObject(name, Owner);
    }

    private IEnumerable<BattleHero> Present(IReadOnlyList<int>? away) =>
        heros.Where(hero => !hero.HasFallen && away?.Contains(hero.mUnitLogic.unitData.mUnitId) != true);

    private bool IsEligible(UnitLogic unit) => !unit.IsDead && (!IsFriend || BattleManage.IsLed(unit));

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
