/*
 * Passes a turn's damage through ValueOf when the holder is the attacker.
 */
namespace Yorunami.Client;

/// <summary>Scales the damage that its holder deals.</summary>
public sealed class OutbreakBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    protected override bool Act(BattleTurnStatus? turn)
    {
        Log.Warning("准备执行爆发", turn is null, turn?.attacker != mHeroLogic);
        // This also catches a null turn, whose attacker then compares as null, so turn can be used
        // below.
        if (turn?.attacker != mHeroLogic)
        {
            Log.Warning("爆发未执行");
            return false;
        }

        Log.Warning("爆发前damage：", turn.damage);
        turn.damage = ValueOf(turn.damage);
        Log.Warning("爆发后damage：", turn.damage);
        return true;
    }
}
