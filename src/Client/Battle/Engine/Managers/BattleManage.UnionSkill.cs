namespace Yorunami.Client;

public abstract partial class BattleManage
{
    /// <summary>Whether the player has chosen a union skill that hasn't run yet.</summary>
    public bool isCombination { get; private set; }

    /// <summary>
    /// Whether a union skill of the player's side is being shown but hasn't hit yet. Until it hits, the player can't choose
    /// another union skill, because that would change the members of the present one.
    /// </summary>
    public bool IsUnionStriking => battleContext.battleItems.Exists(
        static item => item is { attacker: CombinationHeroLogic { isFriend: true }, isSkillSpell: false });

    /// <summary>
    /// Called when the player taps the union skill with this id in its table. The skill runs before all other waiting actions.
    /// </summary>
    /// <returns>
    /// Whether the skill was chosen. It isn't if the gauge is too low, another union skill is running, or there is no target.
    /// </returns>
    public bool SelectCombinationSkill(int index)
    {
        var isWaveRunning = !gamePause && Queue is { isGameOver: false, IsASideDefeated: false };
        if (!isWaveRunning || FriendUnion is not { } union || IsInUse(union)) return false;

        CancelSkill(null); // Takes back the hero's skill whose target is being chosen.
        union.SelectSkill(index);
        isCombination = union.currentSkill is not null;
        if (!isCombination) return false;

        SetSpecifieDefender(union);
        InitAttackerBattleItem(union); // Sets isCombination back to false if the skill finds no target.
        return isCombination;
    }

    private bool IsInUse(CombinationHeroLogic union) => HasActionWaiting(union) || IsUnionStriking;

    private void FailUnionSkill(SkillLogic skill)
    {
        ForgetUnionSkill();
        EngineEventManager.Post(EngineEventType.BATTLE_COMBINEDSKILL_USE_FAIL, skill.skillData.mSkillData.id);
    }

    private void ForgetUnionSkill() => isCombination = false;
}
