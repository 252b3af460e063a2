namespace Yorunami.Client;

/// <summary>A card of the skill bar: one skill of the selected hero, with its cool-down and its reservation.</summary>
public sealed class BattleSkillItem : SkillItem
{
    private const int TargetsOfWholeSide = 99;

    private static readonly Color QuietText = Color.FromRgb(0xCFC4F2);

    [Wired] public Text title = null!, summary = null!;
    [Wired] public SceneObject cooling = null!, reserved = null!, keepsWaiting = null!;
    [Wired] public Image cooled = null!;
    [Wired] public Counter seconds = null!, idleSeconds = null!;

    private UnitLogic? unit;
    private SkillData? skill;
    private string effect = "";

    // The second click of a double click would already choose a skill for the next hero, or take the choice back.
    public BattleSkillItem() => MergesDoubleClick = true;

    // For how many seconds the hero will stand idle with a full energy bar, until this skill has cooled down or its seal ends.
    private int IdleSeconds => (int)MathF.Ceiling(Math.Max(CoolDownLeft, SealLeft) - unit!.SecondsToFullBar);

    private bool NeedsToBeLeader =>
        skill?.mSkillData is MPassiveSkill { eSkillTriggerType: ESkillTriggerType.LEADER } && !unit!.unitData.isLeader;

    // The seconds until the seal on the skill ends. Seals run in battle time, but cool-downs in real time. So the seal's time is
    // converted to real time. During a pause the scale is 0, and normal speed is assumed.
    private float SealLeft => skill!.isDisable ? unit!.SealLeft / 1000 / Math.Max(Clock.Scale, 1) : 0;

    public void Show(UnitLogic owner, SkillData? shown)
    {
        unit = owner;
        skill = shown;
        Owner.SetActive(shown is not null);
        SetData(shown?.mSkillData);
        if (shown is null) return;

        title.Value = shown.mSkillData.name;
        effect = EffectOf(shown);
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

        // Despite its name, this mask lies over every skill that can't be used now.
        PassiveSkillMask.Enabled = !isUsable;
        summary.Value = skill is { isDisable: true, mSkillData: not MPassiveSkill } ? LanguageManager.Get("hudSealed") : effect;
        summary.Color = selectBlue.Enabled ? Color.White : QuietText;
    }

    protected override void OnTap()
    {
        if (skill is null) return;
        if (HintForTap(skill, unit!) is { } hint) Explain(hint);

        // Even after a hint the tap goes on. The skill is then refused, or reserved for a later turn.
        var bar = SkillManager.GetInstance();
        if (bar.SelectedIndex == skill.skillIndex) bar.CancelSelSkill();
        else bar.useSkill(skill.skillIndex, skill.isOrdinaryAttack ? SkillIconType.Ordinary : SkillIconType.Skill, unit);
    }

    // The language key of the text that says why a tap on the skill has no effect, or has it only later. Null if the tap works at
    // once.
    private string? HintForTap(SkillData skill, UnitLogic unit)
    {
        if (skill.mSkillData is MPassiveSkill) return NeedsToBeLeader ? "hudLeadersHint" : "hudPassiveHint";
        if (skill.isDisable) return "hudSealedHint";
        if (!SkillManager.CanChoose(skill)) return "hudCoolingHint";
        if (BattleLogic.IsForNobodyYet(unit, skill.mSkillData)) return "hudNobodyFell";

        var battle = BattleManage.Running;
        var isInLine = unit.status == UnitLogicActionStatus.LineUpAttack;
        switch (battle.battleOperationMode)
        {
            case EBattleOperationMode.MANUAL_MODE when battle.Queue is { } queue:
                if (isInLine) return "hudAboutToAct";
                var isPlayerChoosingForUnit = queue.GetContextHero() == unit;
                return isPlayerChoosingForUnit ? null : "hudWaitsForBeat";

            // The unit first carries out the action with which it already waits in line.
            case EBattleOperationMode.SEMI_AUTOMATIC when isInLine && !skill.isBespeak && unit.currentSkill?.skillData != skill:
                return "hudNextTurn";
            default:
                return null;
        }
    }

    private void ShowReady()
    {
        showNewSkillEffect();
        showSkillStrengthenEffect();
    }

    private string EffectOf(SkillData skill) => skill.mSkillData switch
    {
        MPassiveSkill => LanguageManager.Get(NeedsToBeLeader ? "hudLeaders" : "hudPassive"),
        { skillType: ESkillType.DEFENSE } => LanguageManager.Get("hudDefend"),
        { skillType: ESkillType.RESTORE } => LanguageManager.Get("hudRestore"),
        { skillType: ESkillType.BUFF } => LanguageManager.Get("hudStrengthen"),
        { skillType: ESkillType.DEBUFF } => LanguageManager.Get("hudWeaken"),
        { skillType: ESkillType.RESURRECTION } => LanguageManager.Get("hudResurrect"),
        _ when skill.targetEffectRange >= TargetsOfWholeSide => LanguageManager.Get("hudAttackAll", PowerWordOf(skill)),
        _ => LanguageManager.Get("hudAttack", skill.targetEffectRange, PowerWordOf(skill)),
    };

    private static string PowerWordOf(SkillData skill) => skill.mSkillData.skillFactor switch
    {
        < 1 => LanguageManager.Get("hudPowerLow"),
        < 1.2f => LanguageManager.Get("hudPowerPlain"),
        < 1.6f => LanguageManager.Get("hudPowerMedium"),
        < 2.2f => LanguageManager.Get("hudPowerHigh"),
        _ => LanguageManager.Get("hudPowerHuge"),
    };
}
