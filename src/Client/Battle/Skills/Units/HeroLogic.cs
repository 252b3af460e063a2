namespace Yorunami.Client;

/// <summary>A fighter of the player's side: an own unit, a friend's support unit or a partner's unit.</summary>
public class HeroLogic : UnitLogic
{
    private static readonly PerHost<int> Named = new();

    public HeroLogic(UserUnitData? userUnitData) : base(userUnitData)
    {
        if (userUnitData is not null)
        {
            index = Named.Value++;
            unitUIName = $"Hero_{index}";
        }
    }

    public override bool IsFriendSide => true;

    protected static int nameIndex => Named.Value;

    public override void Clear() => Named.Value = 0;

    public override void SelectSkill(int position) => currentSkill = GetSkill(position);

    /// <summary>At most one skill of a unit is reserved.</summary>
    public override void SetBespeak(SkillData skillData, bool isBespeak)
    {
        ClearReservations();
        skillData.SetBespeak(isBespeak);
    }

    public override void ShowSkills(bool forced)
    {
        if (BattleManage.Running.battleOperationMode != EBattleOperationMode.SEMI_AUTOMATIC)
        {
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
