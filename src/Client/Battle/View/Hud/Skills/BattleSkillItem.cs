namespace Yorunami.Client;

/// <summary>A card of the skill bar: one skill of the selected hero, with its cool-down and its reservation.</summary>
public sealed class BattleSkillItem : SkillItem
{
    private const int WholeSide = 99;

    private static readonly Color Minor = Color.FromRgb(0xCFC4F2);

    [Wired] public Text title = null!, summary = null!;
    [Wired] public SceneObject cooling = null!, reserved = null!, keepsWaiting = null!;
    [Wired] public Image cooled = null!;
    [Wired] public Counter seconds = null!, idleSeconds = null!;

    private UnitLogic? unit;
    private SkillData? skill;
    private string effect = "";

    /// <summary>The second click would choose for the next hero, or take the choice back.</summary>
    public BattleSkillItem() => MergesDoubleClick = true;

    /// <summary>How long the hero, with a full bar, will stand idle for this skill.</summary>
    private int IdleSeconds => (int)MathF.Ceiling(Math.Max(CoolDownLeft, SealLeft) - unit!.SecondsToFullBar);

    /// <summary>The language key of why a tap comes to nothing now; none when it doesn't.</summary>
    private string? Obstacle =>
        skill!.mSkillData is MPassiveSkill ? IsLeadersOnly ? "hudLeadersHint" : "hudPassiveHint"
        : skill.isDisable ? "hudSealedHint"
        : !SkillManager.CanChoose(skill) ? "hudCoolingHint"
        : BattleLogic.IsForNobodyYet(unit!, skill.mSkillData) ? "hudNobodyFell"
        : BattleManage.Running is not { battleOperationMode: EBattleOperationMode.MANUAL_MODE, Queue: { } queue } ? null
        : unit!.status == UnitLogicActionStatus.LineUpAttack ? "hudUnionWaits"
        : queue.GetContextHero() != unit ? "hudWaitsForBeat"
        : null;

    // What is reserved now comes after the action that the hero already stands in line with.
    private string? Postponement => !skill!.isBespeak && unit!.status == UnitLogicActionStatus.LineUpAttack
        && unit.currentSkill?.skillData != skill
        && BattleManage.Running is { battleOperationMode: EBattleOperationMode.SEMI_AUTOMATIC } ? "hudNextTurn" : null;

    // A leader's skill of somebody who doesn't lead.
    private bool IsLeadersOnly =>
        skill?.mSkillData is MPassiveSkill { eSkillTriggerType: ESkillTriggerType.LEADER } && !unit!.unitData.isLeader;

    private float SealLeft => skill!.isDisable ? unit!.SealLeft / 1000 / Math.Max(Clock.Scale, 1) : 0;

    /// <summary>None takes the card off the bar.</summary>
    public void Show(UnitLogic owner, SkillData? shown)
    {
        (unit, skill) = (owner, shown);
        Owner.SetActive(shown is not null);
        SetData(shown?.mSkillData);
        if (shown is not null) (title.Value, effect) = (shown.mSkillData.name, EffectOf(shown));
    }

    public override void SetSkillCD(float now, float max)
    {
        base.SetSkillCD(now, max);
        cooling.SetActive(now > 0);
        cooled.Fill = max > 0 ? now / max : 0;
        if (now > 0) seconds.Show((int)MathF.Ceiling(CoolDownLeft));
    }

    protected override void OnLateFrame()
    {
        if (skill is null) return;
        var wasCooling = CoolDownLeft > 0;
        SetSkillCD(skill.nowCDTime, skill.maxCDTime);
        if (wasCooling && CoolDownLeft == 0) ShowReady();

        var idle = skill.isBespeak ? IdleSeconds : 0;
        keepsWaiting.SetActive(idle > 0);
        if (idle > 0) idleSeconds.Show(idle);
        reserved.SetActive(skill.isBespeak && idle <= 0);
        var isUsable = skill is { isCanUse: true, isDisable: false };
        selectBlue.Enabled = isUsable && (skill.isBespeak || SkillManager.GetInstance().SelectedIndex == skill.skillIndex);
        PassiveSkillMask.Enabled = !isUsable;
        summary.Value = skill is { isDisable: true, mSkillData: not MPassiveSkill } ? LanguageManager.Get("hudSealed") : effect;
        summary.Color = selectBlue.Enabled ? Color.White : Minor;
    }

    protected override void OnTap()
    {
        if (skill is null) return;
        if ((Obstacle ?? Postponement) is { } reason) Explain(reason);
        var bar = SkillManager.GetInstance();
        if (bar.SelectedIndex == skill.skillIndex) bar.CancelSelSkill();
        else bar.useSkill(skill.skillIndex, skill.skillIndex == 0 ? SkillIconType.Ordinary : SkillIconType.Skill, unit);
    }

    private void ShowReady()
    {
        showNewSkillEffect();
        showSkillStrengthenEffect();
    }

    private string EffectOf(SkillData skill) => skill.mSkillData switch
    {
        MPassiveSkill => LanguageManager.Get(IsLeadersOnly ? "hudLeaders" : "hudPassive"),
        { skillType: ESkillType.DEFENSE } => LanguageManager.Get("hudDefend"),
        { skillType: ESkillType.RESTORE } => LanguageManager.Get("hudRestore"),
        { skillType: ESkillType.BUFF } => LanguageManager.Get("hudStrengthen"),
        { skillType: ESkillType.DEBUFF } => LanguageManager.Get("hudWeaken"),
        { skillType: ESkillType.RESURRECTION } => LanguageManager.Get("hudResurrect"),
        _ when skill.targetEffectRange >= WholeSide => LanguageManager.Get("hudAttackAll", PowerOf(skill)),
        _ => LanguageManager.Get("hudAttack", skill.targetEffectRange, PowerOf(skill)),
    };

    // In the words of the skills' descriptions.
    private static string PowerOf(SkillData skill) => skill.mSkillData.skillFactor switch
    {
        < 1 => LanguageManager.Get("hudPowerLow"),
        < 1.2f => LanguageManager.Get("hudPowerPlain"),
        < 1.6f => LanguageManager.Get("hudPowerMedium"),
        < 2.2f => LanguageManager.Get("hudPowerHigh"),
        _ => LanguageManager.Get("hudPowerHuge"),
    };
}
