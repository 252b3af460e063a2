namespace Yorunami.Client;

/// <summary>A buff as the player sees it on a unit: an icon, an effect and a count.</summary>
public class ShownBuff(BattleHero holder, BuffLogic buff)
{
    private const int Endless = 9999999;

    public BuffLogic Buff => buff;

    public MAttachBuff Record => buff.mAttachBuff;

    /// <summary>
    /// The seconds until the buff ends or, if it doesn't end by time, how often it can still act. Null for an endless buff.
    /// </summary>
    public int? Remaining => Record switch
    {
        { executeValue: >= Endless } => null,
        { executeType: EExecuteType.TIME } => Math.Max(buff.GetCDTimer(), 0) / 1000,
        _ => Record.workNumber - buff.GetExecuteNum(),
    };

    protected BattleHero Holder => holder;

    internal static ShownBuff For(BattleResultItemType report, BattleHero holder, BuffLogic buff) => report switch
    {
        BattleResultItemType.ICE_BUFF => new IceSkillBuff(holder, buff),
        BattleResultItemType.SLEEP_BUFF => new SleepSkillBuff(holder, buff),
        BattleResultItemType.STUN_BUFF => new StunHarmfulSkillBuff(holder, buff),
        _ => new ShownBuff(holder, buff),
    };

    /// <summary>Called when the buff appears on its holder.</summary>
    internal virtual void TakeHold()
    {
    }

    internal virtual void LetGo()
    {
    }
}
