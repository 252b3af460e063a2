namespace Yorunami.Client;

// Touches on units: the selected hero, the default enemy target, and the target of a chosen skill.
public abstract partial class BattleManage
{
    private readonly List<UnitLogic> shownTargets = [];
    private SkillLogic? skillToAim;

    /// <summary>A skill waits for a touch on one of its candidates.</summary>
    public bool IsChoosingTarget => shownTargets.Count > 0;

    private bool TakesHeroTouches => !gamePause && battleOperationMode != EBattleOperationMode.AUTOMATIC_MODE;

    /// <summary>The unit's skill is settled, but for its target. What a taunt has chosen for one that still waits doesn't count.</summary>
    public bool HasChosen(UnitLogic unit) =>
        unit.status == UnitLogicActionStatus.LineUpAttack || (skillToAim is not null && unit.currentSkill == skillToAim);

    /// <summary>The event of a touch that ends on a unit.</summary>
    public static string TouchEventOf(UnitLogic unit) => unit.unitUIName + nameof(ETouchType.TOUCH_UP);

    /// <summary>Selects the hero under a name.</summary>
    /// <returns>True when the touch is not taken as a selection.</returns>
    public bool CheckUnitInfo(string unitName)
    {
        if (isCombination || allUnitTroops.GetValueOrDefault(unitName) is not BattleHero { isTarget: false } view
            || !IsLed(view.mUnitLogic) || view.mUnitLogic.IsDead)
        {
            return true;
        }

        SelectFriend(view);
        Queue?.SetClickHero(view.mUnitLogic);
        Log.Warning("点击unit 选中成功 :", unitName);
        return false;
    }

    /// <summary>Selects the first hero whose energy is full, if there is one.</summary>
    public bool SeledtedNextEnergyFullUnit()
    {
        if (LedHeroes.FirstOrDefault(hero => !hero.IsDead && hero.IsEnergyFull) is not { } hero) return false;
        CheckUnitInfo(hero.unitUIName);
        return true;
    }

    /// <summary>A unit's death has been shown: the markers move on.</summary>
    public void CheckDefaultTarget(UnitLogic dieUnitLogic)
    {
        if (dieUnitLogic.IsFriendSide)
        {
            SelectAfterDeathOf(dieUnitLogic);
            return;
        }

        MonsterRemoveTouchEventForSpecifieDefender(dieUnitLogic);
        if (battleOperationMode == EBattleOperationMode.SEMI_AUTOMATIC && enemyTroops.GetDefaultTarget() is { } next)
        {
            Markers.SelectedEnemyUnit(next);
        }
        else if (Markers.Enemy?.mUnitLogic == dieUnitLogic)
        {
            Markers.HideEnemyUnitSel();
        }
    }

    /// <summary>Offers no targets any more when a buff has held the choosing hero, sealed its skill or chosen for it.</summary>
    public void DropLostChoice()
    {
        if (skillToAim is { } skill && (ReadyHero?.currentSkill != skill || skill.skillData.isDisable))
        {
            HideTargets();
            CancelSkill(skill.mUnitLogic);
        }
    }

    protected static string TouchedName(EngineEvent touch) => touch.eventParams is object[] and [var name, ..] ? $"{name}" : "";

    /// <summary>A touch on an own hero.</summary>
    protected virtual void SelectUnitEvent(EngineEvent engineEvent)
    {
        Log.Warning("<color=#00FF00>选择魔灵!</color>");
        if (TakesHeroTouches) CheckUnitInfo(TouchedName(engineEvent));
    }

    /// <summary>A touch on an enemy makes it the default target; in automatic mode a second one releases it.</summary>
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
            AimAt(view);
        }
    }

    /// <summary>A touch on one of a skill's candidates completes the choice.</summary>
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

    /// <summary>In semi-automatic mode the first living enemy is the default target; the other modes begin without one.</summary>
    protected virtual void SetDefaultTarget()
    {
        ReleaseDefaultTarget();
        if (battleOperationMode == EBattleOperationMode.SEMI_AUTOMATIC)
        {
            enemyTroops.SetDefaultTarget(0);
            AimAt(enemyTroops.GetDefaultTarget());
        }
    }

    protected void AimAt(BattleHero? enemy)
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

    private void DefaultSelectHeroSkill()
    {
        if (ReadyHero is { } hero)
            EngineEventManager.Post(EngineEventType.BATTLE_SEL_SKILL, new object[] { hero, hero.defaultSkillIndex });
    }

    private void InitChangeNextUnitEvent()
    {
        HideTargets();
        RemoveChangeNextUnitEvent();
        foreach (var hero in battleContext.frendTroops.Where(IsLed)) Listeners.Add(TouchEventOf(hero), SelectUnitEvent);
    }

    private void RemoveChangeNextUnitEvent() =>
        battleContext.frendTroops.ForEach(hero => Listeners.Remove(TouchEventOf(hero), SelectUnitEvent));

    private void MonsterAddTouchEventForSpecifieDefender() =>
        battleContext.enemyTroops.ForEach(enemy => Listeners.Add(TouchEventOf(enemy), SelectDefaultDefenderTagertEvent));

    private void MonsterRemoveTouchEventForSpecifieDefender(UnitLogic dieUnitLogic) =>
        Listeners.Remove(TouchEventOf(dieUnitLogic), SelectDefaultDefenderTagertEvent);

    private void SelectFriendTargetUnitEvent(EngineEvent engineEvent)
    {
        if (TakesHeroTouches && ChoosingUnit is { IsEnergyFull: true, currentSkill: { } skill } unit)
            SelectDefender(unit, BattleLogic.GetTargets(unit, skill, isAll: true), engineEvent.eventType);
    }

    private void ShowTargets(SkillLogic skill)
    {
        skillToAim = skill;
        shownTargets.AddRange(BattleLogic.GetTargets(skill.mUnitLogic, skill, isAll: false));
        foreach (var target in shownTargets)
        {
            Listeners.Add(TouchEventOf(target), SelectFriendTargetUnitEvent);
            ViewOf(target)?.IsShowTopIcon(true, BattleLogic.ElementStatus(skill.mUnitLogic, skill.skillData, target));
        }
    }

    private void HideTargets()
    {
        foreach (var target in shownTargets)
        {
            Listeners.Remove(TouchEventOf(target), SelectFriendTargetUnitEvent);
            ViewOf(target)?.IsShowTopIcon(false, EElementalStatus.UNKNOWN);
        }

        shownTargets.Clear();
        skillToAim = null;
    }

    private void SelectAfterDeathOf(UnitLogic hero)
    {
        CancelSkill(hero);
        if (skillToAim is { } skill)
        {
            HideTargets();
            ShowTargets(skill);
        }

        if (!Markers.CheckFriendUnitSelected(hero)) return;
        HideSkillBar();
        if (friendTroops.GetDefaultTarget() is { } next) SelectFriend(next);
    }
}
