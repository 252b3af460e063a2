namespace Yorunami.Client;

/// <summary>
/// The show of one action. The stage plays it and reports each hit, the end of the attacker's animation and the end of the
/// effects. Whatever it reports, every target is hit once and the manager hears of each end once.
/// </summary>
public sealed class SkillEmitter
{
    private readonly Component host;
    private readonly BattleContext context;
    private readonly UIBattleContext views;
    private readonly List<BattleHero> targetsToHit;
    private bool hasAnimationEnded;
    private bool haveEffectsEnded;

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

    public bool IsOrdinaryAttack =>
        Skill == Item.attacker.UnitSkillList().ElementAtOrDefault(Item.attacker.defaultSkillIndex)?.mSkillData;

    public bool IsOver { get; private set; }

    /// <summary>The hit reaches one target: the action lays its buffs, then the target's results are shown.</summary>
    public void EffectAttackSingle(BattleHero target)
    {
        if (host == null || !targetsToHit.Remove(target))
        {
            return;
        }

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

    /// <summary>The hit reaches every target that it has not reached so far.</summary>
    public void HitAll()
    {
        foreach (var target in targetsToHit.ToArray())
        {
            EffectAttackSingle(target);
        }
    }

    /// <summary>The attacker's own animation has ended.</summary>
    public void EndAnimation()
    {
        if (host == null || hasAnimationEnded)
        {
            return;
        }

        hasAnimationEnded = true;
        views.battleUnitAnimationEndFunc?.Invoke(context, Item);
        EndWhenAllIsShown();
    }

    /// <summary>The skill's effects have ended.</summary>
    public void EndEffects()
    {
        haveEffectsEnded = true;
        EndWhenAllIsShown();
    }

    /// <summary>Animation and effects have both ended.</summary>
    public void Finish()
    {
        EndAnimation();
        EndEffects();
    }

    internal void Begin()
    {
        if (Attacker is BattleCombinationHero union)
        {
            ShowGuard.Await(host, end => BattleUIManage.Running.Canvas.ShowCutIn(union, end), Perform);
        }
        else
        {
            Perform();
        }
    }

    internal void EndIfAttackerIsGone()
    {
        if (!IsOver && Attacker == null)
        {
            Finish();
        }
    }

    private static bool IsBattleOver() => BattleManage.Running.Queue is not { isGameOver: false };

    private void Perform()
    {
        if (Attacker != null)
        {
            ShowGuard.Await(host, _ => BattleManage.Running.Stage.Perform(this), Finish);
        }
    }

    private void EndWhenAllIsShown()
    {
        if (host == null || IsOver || !hasAnimationEnded || !haveEffectsEnded)
        {
            return;
        }

        IsOver = true;
        HitAll();

        // What the attacker's own buffs did during the action has no hit to be shown at.
        if (Attacker is BattleHero attacker && attacker != null && !Targets.Contains(attacker) && !IsBattleOver())
        {
            ShowResults(attacker);
        }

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
