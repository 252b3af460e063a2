namespace Yorunami.Client;

/// <summary>
/// Shows one action from its start to its end: each hit lands at the time that <see cref="BattlePace"/> gives it, while the
/// stage plays the figures and effects.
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
        Performers = ViewsOf(PerformersOf(item.attacker));
        Targets = ViewsOf(item.defenders.Distinct());
        targetsToHit = [.. Targets];
        targetsToHit.ForEach(target => target.AwaitsHit = true);
    }

    public BattleItem Item { get; }

    public BattleHeroBase? Attacker { get; }

    /// <summary>The units that are seen acting: the attacker, or the members of a union skill.</summary>
    public IReadOnlyList<BattleHero> Performers { get; }

    public IReadOnlyList<BattleHero> Targets { get; }

    public MSkillData Skill => Item.attackerUseSkill.skillData.mSkillData;

    public bool IsUnionSkill => Item.attacker is CombinationHeroLogic;

    /// <summary>Whether the action is shown as a song. An ordinary attack is one only if it has a sound of its own.</summary>
    public bool IsSong
    {
        get
        {
            if (Skill.sound is not null) return true;

            var attacker = Item.attacker;
            return Skill != attacker.UnitSkillList().ElementAtOrDefault(attacker.defaultSkillIndex)?.mSkillData;
        }
    }

    /// <summary>Whether the attacker runs up to the other side to strike it.</summary>
    public bool RunsUp
    {
        get
        {
            if (IsUnionSkill || Targets.Count == 0 || Targets[0].IsFriend == Item.attacker.IsFriendSide) return false;
            return Skill.skillEmitterType is SkillEmitterType.Rival or SkillEmitterType.CenterOfRival;
        }
    }

    public bool IsOver { get; private set; }

    /// <summary>Lets one target be hit, and shows what the hit and the buffs have done to it.</summary>
    public void EffectAttackSingle(BattleHero target)
    {
        if (host == null) return;
        var isStillToHit = targetsToHit.Remove(target);
        if (!isStillToHit) return;

        target.AwaitsHit = false;
        if (IsWaveOver())
        {
            Log.Warning("The battle is over; the hit is not shown", target.mUnitLogic.unitUIName);
            return;
        }

        // The first hit lays the skill's buffs on all targets at once. At later hits this does nothing.
        ShowGuard.Try(Item.SkillSpellTo);

        // The target may have been destroyed, because the next wave has begun.
        if (target == null) return;

        ShowResults(target);
        target.FollowUnit();
    }

    internal void Begin()
    {
        if (Attacker is BattleCombinationHero union)
        {
            ShowGuard.Try(() => BattleUIManage.Running.Canvas.ShowCutIn(union));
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

    private static bool IsWaveOver() => BattleManage.Running.Queue is null or { isGameOver: true };

    private static List<UnitLogic> PerformersOf(UnitLogic attacker)
    {
        if (attacker is CombinationHeroLogic union) return union.unitLogicList ?? [];
        return [attacker];
    }

    private void Perform()
    {
        if (Attacker == null) return;

        var secondsUntilAllHaveEntered = views.unitTroops.Values.OfType<BattleHero>().Max(unit => unit.SecondsToEnter);
        if (secondsUntilAllHaveEntered > 0)
        {
            host.Delay(Perform, secondsUntilAllHaveEntered);
            return;
        }

        var pace = BattlePace.Of(this);
        foreach (var (place, target) in Targets.Index())
            host.Delay(() => EffectAttackSingle(target), pace.Hit + place * BattlePace.HitGap);
        host.Delay(End, pace.Length);
        ShowGuard.Try(() => BattleManage.Running.Stage.Perform(this));
    }

    private void End()
    {
        if (IsOver) return;
        IsOver = true;
        views.battleUnitAnimationEndFunc?.Invoke(context, Item);

        // An action whose attacker has gone ends early, and its remaining hits land now.
        targetsToHit.ToList().ForEach(EffectAttackSingle);

        ShowResultsOfAttacker();

        // battleEndFunc is called at the end of each action, and not only of the battle.
        views.battleEndFunc?.Invoke(context, Item);
    }

    // The attacker's own buffs may have changed the attacker. If it isn't a target of the action, no hit has shown that yet.
    private void ShowResultsOfAttacker()
    {
        if (Attacker == null || Attacker is not BattleHero attacker) return;
        if (!Targets.Contains(attacker) && !IsWaveOver()) ShowResults(attacker);
    }

    private void ShowResults(BattleHero target)
    {
        var results = Item.GetBattleResultItems(target.mUnitLogic) ?? [];
        foreach (var result in results)
        {
            // A change of HP by the hit itself has no unit's name. A change of HP by a buff has one.
            var isHit = result is { battleResultItemType: BattleResultItemType.HP, unitUIName: null };
            var isShownAtHit = result.buffShowTime is EComputingTimeType.SkillComplete or EComputingTimeType.Get_Hurt;
            if (isHit) target.SetHpBar(ChangeOf(result, results));
            else if (isShownAtHit) views.ViewOf<BattleHero>(result.unitUIName)?.ShowResult(result);
        }
    }

    private HpChange ChangeOf(BattleResultItem hit, List<BattleResultItem> results)
    {
        var element = EElementalStatus.ORDINARY;
        if (Has(BattleResultItemType.WEAK_ATTACK)) element = EElementalStatus.ADVERSE;
        if (Has(BattleResultItemType.STRIKE)) element = EElementalStatus.GOOD;

        var parts = Math.Max(Skill.damageShowNum, 1);
        return new HpChange(hit.value, element, Has(BattleResultItemType.CRIT), Has(BattleResultItemType.MISS), parts);

        bool Has(BattleResultItemType type) => results.Exists(result => result.battleResultItemType == type);
    }

    private List<BattleHero> ViewsOf(IEnumerable<UnitLogic> units) =>
        [.. units.Select(unit => views.ViewOf<BattleHero>(unit.unitUIName)).OfType<BattleHero>()];
}
