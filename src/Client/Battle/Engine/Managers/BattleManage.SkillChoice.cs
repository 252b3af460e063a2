namespace Yorunami.Client;

public abstract partial class BattleManage
{
    private UnitLogic? ReadyHero => Queue?.GetContextHero();

    // The unit for whose skill the player chooses a target, or null.
    private UnitLogic? ChoosingUnit => isCombination ? FriendUnion : ReadyHero;

    private IEnumerable<UnitLogic> LedHeroes => battleContext.frendTroops.Where(IsLed);

    /// <summary>
    /// Changes who chooses the actions of the player's heroes. Returns whether the HUD shall explain the new mode to the player,
    /// which it always does, except for automatic mode before the first wave.
    /// </summary>
    public bool SetAutomatic(EBattleOperationMode value)
    {
        if (ReadyHero is { } choosing) CancelSkill(choosing);
        battleOperationMode = value;
        if (Queue is null) return value != EBattleOperationMode.AUTOMATIC_MODE;
        switch (value)
        {
            case EBattleOperationMode.MANUAL_MODE:
                UnSetBespeakSkill();
                ShowAttaker();
                break;
            case EBattleOperationMode.SEMI_AUTOMATIC:
                Queue.ClearReadyQueue();
                SelectDefaultFriend();
                break;
            case EBattleOperationMode.AUTOMATIC_MODE:
                ReleaseDefaultTarget();
                HideSkillBar();
                Queue.ClearReadyQueue();
                break;
        }

        // SetDefaultTarget looks at the new mode. In semi-automatic mode it marks the first living enemy. In the other modes it
        // only removes the mark of a dead enemy.
        if (battleContext.LivingDefaultTarget is null) SetDefaultTarget();

        return true;
    }

    /// <summary>Selects the hero for whom the player shall choose next, and shows its skills.</summary>
    public void ShowAttaker()
    {
        if (ReadyHero is not { } hero)
        {
            ShowNextAttaker();
        }
        else if (ViewOf(hero) is { } view)
        {
            Markers.SelectedFriendUnit(view);
            CancelSkill(hero);
            view.IsShowTopIcon(show: false, EElementalStatus.UNKNOWN); // Hides the mark of a possible target.
            hero.ShowSkills(forced: false);
        }
    }

    /// <summary>
    /// Lets the player choose a skill for the next hero who can act. Does nothing while a chosen union skill hasn't run yet.
    /// </summary>
    public void ShowNextAttaker()
    {
        if (isCombination) return;
        Queue?.GetNextHero(); // Makes the next hero the ReadyHero.
        if (ReadyHero is not null) ShowAttaker();
    }

    /// <summary>
    /// Called when the player taps the skill at a position. In semi-automatic mode the given hero will use the skill from now on.
    /// In manual mode the hero is the one for whom the player chooses now, and the skill's target comes next.
    /// </summary>
    public void SelectSkill(int index, UnitLogic? value)
    {
        if (gamePause) return;
        CancelSkill(null);
        ForgetUnionSkill();
        var isReserved = battleOperationMode == EBattleOperationMode.SEMI_AUTOMATIC;
        var unit = isReserved ? value : ReadyHero;
        unit?.SelectSkill(index);
        if (unit?.currentSkill is not { } skill) return;
        if (isReserved) unit.SetBespeak(skill.skillData, isBespeak: true);
        else SetSelectDefender(unit, skill);
    }

    /// <summary>
    /// Takes back the skill that was chosen for the unit. Without a unit, this takes back the skill whose target is being chosen.
    /// Skills that were reserved in semi-automatic mode stay.
    /// </summary>
    public void CancelSkill(UnitLogic? unitLogic)
    {
        var unit = unitLogic ?? ChoosingUnit;
        if (battleOperationMode == EBattleOperationMode.SEMI_AUTOMATIC || unit?.currentSkill is null) return;

        if (unit == skillToAim?.mUnitLogic) HideTargets();
        unit.SelectSkill(UnitLogic.NoSkill);
    }

    /// <summary>Takes back the skill whose target is being chosen. Despite the name, it does nothing more.</summary>
    public void CancelSkillAndMonsterAddTouchEvent() => CancelSkill(null);

    /// <summary>
    /// In semi-automatic mode, reserves the ordinary attack for the heroes without a reserved skill, and selects the first hero.
    /// In the other modes, this hides the skill bar.
    /// </summary>
    protected void SelectDefaultFriend()
    {
        if (friendTroops.GetDefaultTarget() is null) friendTroops.SetDefaultTarget(0);
        var first = friendTroops.GetDefaultTarget();
        if (battleOperationMode != EBattleOperationMode.SEMI_AUTOMATIC)
        {
            HideSkillBar();
            return;
        }

        SetBespeakSkill();
        if (first is null) HideSkillBar();
        else SelectFriend(first);
    }

    private static void SelectFriend(BattleHero view)
    {
        Markers.SelectedFriendUnit(view);
        view.mUnitLogic.ShowSkills(forced: true); // Even if the player has already chosen one of them.
    }

    private static void HideSkillBar()
    {
        Markers.HideFriendUnitSel();
        EngineEventManager.Post(EngineEventType.BATTLE_HIDE_SKILLBAR);
    }

    // Reserves the ordinary attack for each hero that has no reserved skill yet. Dead ones need it too: they may be raised.
    private void SetBespeakSkill()
    {
        foreach (var hero in LedHeroes.Where(hero => hero.ReservedSkill is null))
        {
            if (hero.GetSkill(hero.defaultSkillIndex) is { } attack) hero.SetBespeak(attack.skillData, isBespeak: true);
        }
    }

    private void UnSetBespeakSkill()
    {
        foreach (var hero in LedHeroes)
        {
            hero.SelectSkill(UnitLogic.NoSkill);
            if (hero.ReservedSkill is { } reserved) hero.SetBespeak(reserved, isBespeak: false);
        }

        HideSkillBar();
    }

    // An attack goes to the marked enemy at once. For any other skill the player has to touch one of its possible targets.
    // If there are none, the choice is taken back.
    private void SetSelectDefender(UnitLogic unit, SkillLogic skill)
    {
        Log.Warning("SetSelectDefender1", gamePause);
        if (skill.TargetType == ESkillTargetType.RIVAL)
        {
            skill.AddSelectedTarget(battleContext.defaultDefenderTagert);
            SetActiveAttacker(unit);
        }
        else
        {
            ShowTargets(skill);
            if (!IsChoosingTarget) CancelSkill(unit);
        }
    }
}
