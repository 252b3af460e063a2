namespace Yorunami.Client;

/// <summary>
/// The course of one action, which <see cref="BattlePace"/> times: its hits, what they show, and its end. Meanwhile the stage
/// plays it.
/// </summary>
public sealed class SkillEmitter
{
    private readonly Component host;
    private readonly BattleContext context;
    private readonly UIBattleContext views;
    private readonly List<BattleHero> targetsToHit;

    internal SkillEmitter(Component host, BattleContext context, UIBattleContext views, BattleItem item)
    {
        this.host = host;
        this.context = context;
        this.views = views;
        Item = item;
        Attacker = views.ViewOf<BattleHeroBase>(item.attacker.unitUIName);
        Performers = ViewsOf(item.attacker is CombinationHeroLogic union ? union.unitLogicList ?? [] : [item.attacker]);
        Targets = ViewsOf(item.defenders.Distinct());
        targetsToHit = [.. Targets];
        targetsToHit.ForEach(target => target.AwaitsHit = true);
    }

    public BattleItem Item { get; }

    public BattleHeroBase? Attacker { get; }

    /// <summary>Who is seen acting: the attacker, or the members of a union skill.</summary>
    public IReadOnlyList<BattleHero> Performers { get; }

    public IReadOnlyList<BattleHero> Targets { get; }

    public MSkillData Skill => Item.attackerUseSkill.skillData.mSkillData;

    public bool IsUnionSkill => Item.attacker is CombinationHeroLogic;

    /// <summary>A great boss may have none: its first skill is a song like the others.</summary>
    public bool IsOrdinaryAttack => Skill.sound is null
        && Skill == Item.attacker.UnitSkillList().ElementAtOrDefault(Item.attacker.defaultSkillIndex)?.mSkillData;

    /// <summary>It strikes the other side at close quarters.</summary>
    public bool RunsUp => !IsUnionSkill && Targets.Count > 0 && Targets[0].IsFriend != Item.attacker.IsFriendSide
        && Skill.skillEmitterType is SkillEmitterType.Rival or SkillEmitterType.CenterOfRival;

    public bool IsOver { get; private set; }

    /// <summary>The hit reaches one target: the action lays its buffs, then the target's results are shown.</summary>
    public void EffectAttackSingle(BattleHero target)
    {
        if (host == null || !targetsToHit.Remove(target)) return;
        target.AwaitsHit = false;
        if (IsBattleOver())
        {
            Log.Warning("The battle is over; the hit is not shown", target.mUnitLogic.unitUIName);
            return;
        }

        ShowGuard.Start(Item.SkillSpellTo);
        if (target != null)
        {
            ShowResults(target);
            target.FollowUnit();
        }
    }

    internal void Begin()
    {
        if (Attacker is BattleCombinationHero union)
        {
            ShowGuard.Start(() => BattleUIManage.Running.Canvas.ShowCutIn(union));
            host.Delay(Perform, BattlePace.CutIn);
        }
        else
        {
            Perform();
        }
    }

    internal void EndIfAttackerIsGone()
    {
        if (Attacker == null) End();
    }

    private static bool IsBattleOver() => BattleManage.Running.Queue is not { isGameOver: false };

    private void Perform()
    {
        if (Attacker == null) return;

        // Nobody strikes or is struck on the way to their place.
        if (views.unitTroops.Values.OfType<BattleHero>().Max(unit => unit.SecondsToEnter) is > 0 and var seconds)
        {
            host.Delay(Perform, seconds);
            return;
        }

        var pace = BattlePace.Of(this);
        foreach (var (place, target) in Targets.Index())
            host.Delay(() => EffectAttackSingle(target), pace.Hit + place * BattlePace.HitGap);
        host.Delay(End, pace.Length);
        ShowGuard.Start(() => BattleManage.Running.Stage.Perform(this));
    }

    private void End()
    {
        if (IsOver) return;
        IsOver = true;
        views.battleUnitAnimationEndFunc?.Invoke(context, Item);
        targetsToHit.ToList().ForEach(EffectAttackSingle);

        // What the attacker's own buffs did during the action has no hit to be shown at.
        if (Attacker is BattleHero attacker && attacker != null && !Targets.Contains(attacker) && !IsBattleOver())
            ShowResults(attacker);
        views.battleEndFunc?.Invoke(context, Item);
    }

    private void ShowResults(BattleHero target)
    {
        var results = Item.GetBattleResultItems(target.mUnitLogic) ?? [];
        foreach (var result in results)
        {
            if (result is { battleResultItemType: BattleResultItemType.HP, unitUIName: null })
            {
                target.SetHpBar(ChangeOf(result, results));
            }
            else if (result.buffShowTime is EComputingTimeType.SkillComplete or EComputingTimeType.Get_Hurt)
            {
                views.ViewOf<BattleHero>(result.unitUIName)?.ShowResult(result);
            }
        }
    }

    private HpChange ChangeOf(BattleResultItem blow, List<BattleResultItem> results)
    {
        bool Has(BattleResultItemType type) => results.Exists(result => result.battleResultItemType == type);

        var element = Has(BattleResultItemType.STRIKE) ? EElementalStatus.GOOD
            : Has(BattleResultItemType.WEAK_ATTACK) ? EElementalStatus.ADVERSE
            : EElementalStatus.ORDINARY;
        var parts = Math.Max(Skill.damageShowNum, 1);
        return new HpChange(blow.value, element, Has(BattleResultItemType.CRIT), Has(BattleResultItemType.MISS), parts);
    }

    private List<BattleHero> ViewsOf(IEnumerable<UnitLogic> units) =>
        [.. units.Select(unit => views.ViewOf<BattleHero>(unit.unitUIName)).OfType<BattleHero>()];
}
