namespace Yorunami.Client;

// The player's choices on the HUD: the operation mode, skills and union skills.
public abstract partial class BattleManage
{
    /// <summary>The player's union skill has been chosen and waits to be used.</summary>
    public bool isCombination { get; private set; }

    /// <summary>
    /// The player's side fires a union skill that has yet to hit. Preparing another one would change its members.
    /// </summary>
    public bool IsUnionStriking => battleContext.battleItems.Exists(
        static item => item is { attacker: CombinationHeroLogic { isFriend: true }, isSkillSpell: false });

    private UnitLogic? ReadyHero => Queue?.GetContextHero();

    /// <summary>The unit whose skill a touch on a target completes.</summary>
    private UnitLogic? ChoosingUnit => isCombination ? FriendUnion : ReadyHero;

    private IEnumerable<UnitLogic> LedHeroes => battleContext.frendTroops.Where(IsLed);

    /// <returns>False when the HUD should leave its buttons as they are.</returns>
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

        if (battleContext.LivingDefaultTarget is null) SetDefaultTarget();

        return true;
    }

    /// <summary>Shows the hero that waits for the player.</summary>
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
            view.IsShowTopIcon(false, EElementalStatus.UNKNOWN);
            hero.ShowSkills(forced: false);
        }
    }

    public void ShowNextAttaker()
    {
        if (isCombination) return;
        Queue?.GetNextHero();
        if (ReadyHero is not null) ShowAttaker();
    }

    /// <summary>A tap on a skill: reserves it in semi-automatic mode, else goes on to its target.</summary>
    /// <param name="value">The hero whose skills are shown; a hero that waits for the player comes before it.</param>
    public void SelectSkill(int index, UnitLogic? value)
    {
        if (gamePause) return;
        CancelSkill(null);
        isCombination = false;
        var isReserved = battleOperationMode == EBattleOperationMode.SEMI_AUTOMATIC;
        var unit = isReserved ? value : ReadyHero;
        unit?.SelectSkill(index);
        if (unit?.currentSkill is not { } skill) return;
        if (isReserved) unit.SetBespeak(skill.skillData, true);
        else SetSelectDefender(unit, skill);
    }

    /// <summary>A tap on a union skill: it goes to the front of the line.</summary>
    /// <param name="index">The union skill's master id.</param>
    /// <returns>False when the gauge doesn't pay for it, or another one is under way.</returns>
    public bool SelectCombinationSkill(int index)
    {
        if (gamePause || FriendUnion is not { } union || Queue is not { isGameOver: false, IsASideDefeated: false } || IsInUse(union))
            return false;
        CancelSkill(null);
        union.SelectSkill(index);
        isCombination = union.currentSkill is not null;
        if (isCombination)
        {
            SetSpecifieDefender(union);
            InitAttackerBattleItem(union);
        }

        return isCombination;
    }

    /// <summary>Takes a choice back; without a unit, the one that is being made. Reservations stay.</summary>
    public void CancelSkill(UnitLogic? unitLogic)
    {
        var unit = unitLogic ?? ChoosingUnit;
        if (battleOperationMode == EBattleOperationMode.SEMI_AUTOMATIC || unit?.currentSkill is not { } skill) return;
        if (unit == skillToAim?.mUnitLogic) HideTargets();
        unit.SelectSkill(-1);
    }

    public void CancelSkillAndMonsterAddTouchEvent() => CancelSkill(null);

    /// <summary>
    /// Gives the selection to the default hero in semi-automatic mode; in the others nobody is selected at first.
    /// </summary>
    protected void SelectDefaultFriend()
    {
        if (friendTroops.GetDefaultTarget() is null) friendTroops.SetDefaultTarget(0);
        var isReserving = battleOperationMode == EBattleOperationMode.SEMI_AUTOMATIC;
        if (isReserving) SetBespeakSkill();
        if (isReserving && friendTroops.GetDefaultTarget() is { } friend) SelectFriend(friend);
        else HideSkillBar();
    }

    private static void SelectFriend(BattleHero view)
    {
        Markers.SelectedFriendUnit(view);
        view.mUnitLogic.ShowSkills(forced: true);
    }

    private static void HideSkillBar()
    {
        Markers.HideFriendUnitSel();
        EngineEventManager.Post(EngineEventType.BATTLE_HIDE_SKILLBAR);
    }

    private bool IsInUse(CombinationHeroLogic union) => HasActionWaiting(union) || IsUnionStriking;

    // Every hero, also one that may rise again, has a reserved skill: the one that the player gave it, or its ordinary attack.
    private void SetBespeakSkill()
    {
        foreach (var hero in LedHeroes.Where(hero => hero.ReservedSkill is null))
        {
            if (hero.GetSkill(hero.defaultSkillIndex) is { } attack) hero.SetBespeak(attack.skillData, true);
        }
    }

    private void UnSetBespeakSkill()
    {
        foreach (var hero in LedHeroes)
        {
            hero.SelectSkill(-1);
            if (hero.ReservedSkill is { } reserved) hero.SetBespeak(reserved, false);
        }

        HideSkillBar();
    }

    // A blow goes to the default target at once; any other skill waits for a touch on one of its candidates, if it has some.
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
