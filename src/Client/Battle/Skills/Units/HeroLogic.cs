namespace Yorunami.Client;

/// <summary>A fighter of the player's side: an own unit, a friend's support unit or a partner's unit.</summary>
public class HeroLogic : UnitLogic
{
    private static readonly PerHost<int> NextIndex = new();

    public HeroLogic(UserUnitData? userUnitData) : base(userUnitData)
    {
        // Only a CombinationHeroLogic has no record. It isn't counted among the heroes.
        if (userUnitData is null) return;

        index = NextIndex.Value++;
        unitUIName = $"Hero_{index}";
    }

    public override bool IsFriendSide => true;

    /// <summary>The index of the next hero. A <see cref="CombinationHeroLogic"/> has it too, without using it up.</summary>
    protected static int nameIndex => NextIndex.Value;

    public override void Clear() => NextIndex.Value = 0;

    public override void SelectSkill(int position) => currentSkill = GetSkill(position);

    public override void SetBespeak(SkillData skillData, bool isBespeak)
    {
        ClearReservations();
        skillData.SetBespeak(isBespeak);
    }

    public override void ShowSkills(bool forced)
    {
        // Only in semi-automatic mode does a hero keep a reserved skill. In manual mode the player chooses one for each action.
        var keepsReservation = BattleManage.Running.battleOperationMode == EBattleOperationMode.SEMI_AUTOMATIC;
        if (!keepsReservation)
        {
            // The player has already chosen a skill, and may be choosing its target.
            if (currentSkill is not null && !forced)
            {
                Log.Warning(currentSkill);
                return;
            }

            ClearReservations();
        }

        var state = new SkillStateDate(this, UnitSkillList(), isMaxEnergy: GetEnergy() >= 1);
        EngineEventManager.Post(EngineEventType.BATTLE_SHOW_SKILLBAR, state);
    }

    private void ClearReservations() => UnitSkillList().ForEach(skill => skill.SetBespeak(false));
}
