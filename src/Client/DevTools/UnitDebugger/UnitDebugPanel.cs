namespace Yorunami.Client;

/// <summary>
/// The unit debugger: it shows a unit of a paused battle, and lets one change its values, its skills and whether it is
/// invincible. The battle uses all changes only after saving. Without saving, only the list of skills stays changed.
/// </summary>
public sealed class UnitDebugPanel : Component
{
    private const string BuffRowPath = "Debuger/DebugBuff";
    private const float SkillRowHeight = 30;

    public UnitLogic? unitLogic;
    [Wired] public Text unitIdTxt = null!, mUnitIdTxt = null!, mUnitBaseIdTxt = null!, unitNameTxt = null!, campTxt = null!;
    [Wired] public Text mIdTitleTxt = null!, mBaseIdTitleTxt = null!, invincibleText = null!;
    [Wired] public InputField hPValueText = null!, attackValueText = null!, defenseValueText = null!, magicValueText = null!;
    [Wired] public InputField maxHpValueText = null!, speedValueText = null!, luckValueText = null!;
    [Wired] public InputField resistantValueText = null!, hitValueText = null!;

    /// <summary>What is added to each value, and the sum. <see cref="hitValueTxt"/> is the one for hits.</summary>
    [Wired] public Text hpAddTxt = null!, attackAddTxt = null!, defenseAddTxt = null!, magicAddTxt = null!, maxHpAddTxt = null!;
    [Wired] public Text speedAddTxt = null!, luckAddTxt = null!, resistantAddTxt = null!, hitValueTxt = null!;

    [Wired] public SceneObject buffCont = null!;
    [Wired] public ButtonAndText skillItem = null!;
    [Wired] public SkillsPanel skillsPanel = null!;
    public bool isInvincibl;

    private readonly List<ButtonAndText> skillItemList = [];
    private Stat[] stats = [];

    private UserUnitData Data => unitLogic!.unitData;

    public void ShowSkills()
    {
        ClearSkillRows();
        foreach (var (index, skill) in Data.skills.Index())
        {
            var row = skillItem.Owner.Copy(skillItem.Owner.Parent).Get<ButtonAndText>()!;
            row.Transform.LocalPosition = skillItem.Transform.LocalPosition - new Vector3(0, SkillRowHeight * index, 0);
            row.text = $"{skill.id}_{skill.name}";
            row.param = index;
            row.onClick = DeleteSkill;
            row.Owner.SetActive(true);
            skillItemList.Add(row);
        }
    }

    public void ShowAddValue()
    {
        attackAddTxt.Value = $"+{Data.additionalAttack}={Data.totalAttack}";
        defenseAddTxt.Value = $"+{Data.additionalGuard}={Data.totalGuard}";
        magicAddTxt.Value = $"+{Data.additionalMagic}={Data.totalMagic}";
        maxHpAddTxt.Value = $"+{Data.additionalMaxHp}={Data.totalMaxHp}";
        speedAddTxt.Value = $"+{Data.additionalSpeed}={Data.totalSpeed}";
        luckAddTxt.Value = $"+{Data.additionalLuck}={Data.totalLuck}";
        resistantAddTxt.Value = $"+{Data.additionalResistant}={Data.totalResistant}";
        hitValueTxt.Value = $"+{Data.additionalHit}={Data.totalHit}";
    }

    public void ShowBuff()
    {
        GameUtilTool.ClearChild(buffCont, isImmediate: true);
        foreach (var buff in unitLogic!.GetAllBuffs()) ResoucesManage.LoadPrefab<DebugBuff>(BuffRowPath, buffCont)?.SetData(buff);
    }

    /// <summary>Saves the changes and closes the panel. If a field has no whole number, it gets the focus instead.</summary>
    public void OnSave()
    {
        if (Array.Find(stats, stat => stat.Field.Text.TypedInt() is null) is { } broken)
        {
            broken.Field.Focus();
            return;
        }

        foreach (var stat in stats) stat.Write(stat.Field.Text.TypedInt()!.Value);

        if (unitLogic is not null)
        {
            unitLogic.debugInvincible = isInvincibl;
            unitLogic.InitSkill();
        }
        OnClose();
    }

    public void OnClose()
    {
        skillsPanel.OnClose();
        Owner.SetActive(false);
        ClearSkillRows();
    }

    /// <param name="tag">The skill's place in the unit's list.</param>
    public void DeleteSkill(object? tag) => SetSkills(Data.skills.Where((_, index) => !index.Equals(tag)));

    public void AddSkills(MSkillData skill) => SetSkills(Data.skills.Append(skill));

    public void OnAddSkills()
    {
        skillsPanel.Owner.SetActive(true);
        skillsPanel.unitDebugPanel = this;
        skillsPanel.ShowSkills();
    }

    public void OnInvincibleBtn() => ShowInvincible(!isInvincibl);

    protected override void OnEnabled()
    {
        if (unitLogic is null) return;

        ShowIdentity();

        // As an error, this also appears in the terminal, which leaves out ordinary information.
        EngineLog.Error("unitLogic = " + unitLogic);
        stats = StatsOf(Data);
        foreach (var stat in stats) stat.Field.Text = $"{stat.Value}";
        ShowInvincible(unitLogic.debugInvincible);
        ShowSkills();
        ShowAddValue();
        ShowBuff();
    }

    private Stat[] StatsOf(UserUnitData data) =>
    [
        new(hPValueText, data.hp, value => data.hp = value),
        new(attackValueText, data.attack, value => data.attack = value),
        new(defenseValueText, data.guard, value => data.guard = value),
        new(magicValueText, data.magic, value => data.magic = value),
        new(maxHpValueText, data.maxHp, value => data.maxHp = value),
        new(speedValueText, data.speed, value => data.speed = value),
        new(luckValueText, data.luck, value => data.luck = value),
        new(resistantValueText, data.resistant, value => data.resistant = value),
        new(hitValueText, data.hit, value => data.hit = value),
    ];

    private void ShowIdentity()
    {
        var isEnemy = unitLogic is MonsterLogic;
        campTxt.Value = isEnemy ? "敌" : "已";
        mIdTitleTxt.Value = isEnemy ? "MEnemyId:" : "MUnitId:";
        mBaseIdTitleTxt.Value = isEnemy ? "" : "MUnitBaseId:";
        mUnitBaseIdTxt.Value = isEnemy ? "" : $"{Data.mUnitData?.mUnitBaseId}";
        mUnitIdTxt.Value = $"{Data.mUnitId}";
        unitIdTxt.Value = $"{Data.unitId}";
        unitNameTxt.Value = Data.name;
    }

    private void ShowInvincible(bool value)
    {
        isInvincibl = value;
        invincibleText.Value = $"{value}";
    }

    private void SetSkills(IEnumerable<MSkillData> skills)
    {
        // The unit gets a new list. The old one may also belong to a row of the enemy table, or to the player's own unit.
        Data.skills = [.. skills];
        ShowSkills();
    }

    private void ClearSkillRows()
    {
        skillItemList.ForEach(row => row.Owner.Destroy());
        skillItemList.Clear();
    }

    private sealed record Stat(InputField Field, int Value, Action<int> Write);
}
