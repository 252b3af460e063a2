namespace Yorunami.Client;

/// <summary>
/// Takes all gains or all debuffs off its holder when it is laid. It belongs to one of the two itself, and may remove itself.
/// </summary>
public abstract class CleansingBuffLogic(MAttachBuff record, int buffType) : BuffLogic(record)
{
    protected const int Gains = 1;
    protected const int Debuffs = 2;

    public override void Install(BattleUnitStatus? attacker, BattleUnitStatus defender)
    {
        base.Install(attacker, defender);
        foreach (var buff in mHeroLogic.GetAllBuffs().Where(buff => buff.mAttachBuff.buffCategory?.buffType == buffType))
            buff.ForceUnstall(turn: null);
    }
}
