namespace Yorunami.Client;

// Touches on units. They select a hero, mark an enemy as the default target, or choose the target of a skill.
public abstract partial class BattleManage
{
    private readonly List<UnitLogic> shownTargets = [];
    private SkillLogic? skillToAim;

    public bool IsChoosingTarget => shownTargets.Count > 0;

    private bool TakesHeroTouches => !gamePause && battleOperationMode != EBattleOperationMode.AUTOMATIC_MODE;

    /// <summary>
    /// Whether the player has chosen a skill for the unit, even if its target isn't chosen yet. A skill that a taunt forces on a
    /// waiting unit doesn't count.
    /// </summary>
    public bool HasChosen(UnitLogic unit) =>
        unit.status == UnitLogicActionStatus.LineUpAttack || (skillToAim is not null && unit.currentSkill == skillToAim);

    public static string TouchEventOf(UnitLogic unit) => unit.unitUIName + nameof(ETouchType.TOUCH_UP);

    /// <summary>
    /// Selects the hero with this name, if the player may choose for it now. Returns false if the hero was selected, and true if
    /// not.
    /// </summary>
    public bool CheckUnitInfo(string unitName)
    {
        if (isCombination) return true;

        // While a hero is offered as the target of a skill, a touch chooses the target instead.
        if (allUnitTroops.GetValueOrDefault(unitName) is not BattleHero { isTarget: false } view) return true;
        if (!IsLed(view.mUnitLogic) || view.mUnitLogic.IsDead) return true;

        SelectFriend(view);
        Queue?.SetClickHero(view.mUnitLogic);
        Log.Warning("点击unit 选中成功 :", unitName);
        return false;
    }

    public bool SeledtedNextEnergyFullUnit()
    {
        if (LedHeroes.FirstOrDefault(hero => !hero.IsDead && hero.IsEnergyFull) is not { } hero) return false;
        CheckUnitInfo(hero.unitUIName);
        return true;
    }

    /// <summary>Called when a unit's death has been shown: moves the marker or the selection on to another unit.</summary>
    public void CheckDefaultTarget(UnitLogic dieUnitLogic)
    {
        if (dieUnitLogic.IsFriendSide)
        {
            SelectAfterDeathOf(dieUnitLogic);
            return;
        }

        MonsterRemoveTouchEventForSpecifieDefender(dieUnitLogic);

        // Only the marker moves on. battleContext keeps the dead target, and ReplacementTarget aims each action at the enemy with
        // the marker.
        if (battleOperationMode == EBattleOperationMode.SEMI_AUTOMATIC && enemyTroops.GetDefaultTarget() is { } next)
        {
            Markers.SelectedEnemyUnit(next);
        }
        else if (Markers.Enemy?.mUnitLogic == dieUnitLogic)
        {
            Markers.HideEnemyUnitSel();
        }
    }

    /// <summary>
    /// Ends the choice of a target if the hero can't use the skill any more, because a buff stuns it, seals the skill or forces
    /// another one.
    /// </summary>
    public void DropLostChoice()
    {
        if (skillToAim is not { } skill) return;

        var canStillUse = ReadyHero?.currentSkill == skill && !skill.skillData.isDisable;
        if (canStillUse) return;

        HideTargets();
        CancelSkill(skill.mUnitLogic);
    }

    protected static string TouchedName(EngineEvent touch) => touch.eventParams is object[] and [var name, ..] ? $"{name}" : "";

    protected virtual void SelectUnitEvent(EngineEvent engineEvent)
    {
        Log.Warning("<color=#00FF00>选择魔灵!</color>");
        if (TakesHeroTouches) CheckUnitInfo(TouchedName(engineEvent));
    }

    /// <summary>
    /// Called when the player touches an enemy: marks it as the default target. In automatic mode a second touch removes the
    /// mark.
    /// </summary>
    protected virtual void SelectDefaultDefenderTagertEvent(EngineEvent e)
    {
        if (gamePause) return;
        Log.Warning("SelectDefaultDefenderTagertEvent");
        if (enemyTroops.SetDefaultTarget(TouchedName(e)) is not { } view)
        {
            Markers.HideEnemyUnitSel();
        }
        else if (battleOperationMode == EBattleOperationMode.AUTOMATIC_MODE
            && view.mUnitLogic == battleContext.defaultDefenderTagert)
        {
            DefaultSelectHeroSkill();
            ReleaseDefaultTarget();
        }
        else
        {
            MarkAsTarget(view);
        }
    }

    /// <summary>
    /// Called when the player touches a possible target of the chosen skill. The skill gets this target, and its action is lined
    /// up.
    /// </summary>
    protected virtual void SelectDefender(UnitLogic unitLogic, List<UnitLogic> unitLogics, string eventType)
    {
        Log.Warning("SelectDefender1", gamePause);
        if (unitLogic.currentSkill is not { } skill) return;
        HideTargets();
        if (unitLogics.Find(candidate => TouchEventOf(candidate) == eventType) is { } target)
        {
            skill.AddSelectedTarget(target);
            SetActiveAttacker(unitLogic);
        }

        BattleSounds.Play(BattleSounds.Tap);
    }

    /// <summary>Marks the first living enemy as the default target, but only in semi-automatic mode.</summary>
    protected virtual void SetDefaultTarget()
    {
        ReleaseDefaultTarget();
        if (battleOperationMode == EBattleOperationMode.SEMI_AUTOMATIC)
        {
            enemyTroops.SetDefaultTarget(0);
            MarkAsTarget(enemyTroops.GetDefaultTarget());
        }
    }

    protected void MarkAsTarget(BattleHero? enemy)
    {
        if (enemy != null)
        {
            battleContext.defaultDefenderTagert = enemy.mUnitLogic;
            Markers.SelectedEnemyUnit(enemy);
        }
    }

    private void ReleaseDefaultTarget()
    {
        battleContext.defaultDefenderTagert = null;
        Markers.HideEnemyUnitSel();
    }

    // Has no effect at present: this is called only in automatic mode, and heroes wait for the player only in manual mode.
    private void DefaultSelectHeroSkill()
    {
        if (ReadyHero is { } hero)
            EngineEventManager.Post(EngineEventType.BATTLE_SEL_SKILL, new object[] { hero, hero.defaultSkillIndex });
    }

    // From now on, the player can select their own heroes by touching them.
    private void InitChangeNextUnitEvent()
    {
        HideTargets();
        RemoveChangeNextUnitEvent();
        foreach (var hero in LedHeroes) Listeners.Add(TouchEventOf(hero), SelectUnitEvent);
    }

    private void RemoveChangeNextUnitEvent() =>
        battleContext.frendTroops.ForEach(hero => Listeners.Remove(TouchEventOf(hero), SelectUnitEvent));

    private void MonsterAddTouchEventForSpecifieDefender() =>
        battleContext.enemyTroops.ForEach(enemy => Listeners.Add(TouchEventOf(enemy), SelectDefaultDefenderTagertEvent));

    private void MonsterRemoveTouchEventForSpecifieDefender(UnitLogic dieUnitLogic) =>
        Listeners.Remove(TouchEventOf(dieUnitLogic), SelectDefaultDefenderTagertEvent);

    private void SelectFriendTargetUnitEvent(EngineEvent engineEvent)
    {
        if (!TakesHeroTouches || ChoosingUnit is not { IsEnergyFull: true, currentSkill: { } skill } unit) return;

        // Until a unit's death has been shown, the player can still touch the unit as a target. So the candidates include dead
        // units. If the chosen target is dead when the action runs, the battle chooses another one.
        var candidates = BattleLogic.GetTargets(unit, skill, isAll: true);
        SelectDefender(unit, candidates, engineEvent.eventType);
    }

    private void ShowTargets(SkillLogic skill)
    {
        skillToAim = skill;
        shownTargets.AddRange(BattleLogic.GetTargets(skill.mUnitLogic, skill, isAll: false));
        foreach (var target in shownTargets)
        {
            Listeners.Add(TouchEventOf(target), SelectFriendTargetUnitEvent);
            var status = BattleLogic.ElementStatus(skill.mUnitLogic, skill.skillData, target);
            ViewOf(target)?.IsShowTopIcon(show: true, status);
        }
    }

    private void HideTargets()
    {
        foreach (var target in shownTargets)
        {
            Listeners.Remove(TouchEventOf(target), SelectFriendTargetUnitEvent);
            ViewOf(target)?.IsShowTopIcon(show: false, EElementalStatus.UNKNOWN);
        }

        shownTargets.Clear();
        skillToAim = null;
    }

    private void SelectAfterDeathOf(UnitLogic hero)
    {
        CancelSkill(hero);
        if (skillToAim is { } skill)
        {
            // The dead hero may have been one of the targets.
            HideTargets();
            ShowTargets(skill);
        }

        if (!Markers.CheckFriendUnitSelected(hero)) return;
        HideSkillBar();
        if (friendTroops.GetDefaultTarget() is { } next) SelectFriend(next);
    }
}
