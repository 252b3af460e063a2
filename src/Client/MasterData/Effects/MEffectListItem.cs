namespace Yorunami.Client;

/// <summary>
/// An effect that is shown for a skill or a buff, with its place and the moments at which it appears and disappears.
/// </summary>
public sealed class MEffectListItem
{
    private MEffect? mEffect;

    public int effectDataId { get; private set; }

    /// <summary>Whether the attack hits its targets only when this effect reaches them, as with a shot.</summary>
    public bool isBullet { get; private set; }

    public EBattleUnitState inState { get; private set; }

    /// <summary>How many milliseconds after <see cref="inState"/> the effect appears.</summary>
    public int inDelayTime { get; private set; }

    public EBattleUnitState outState { get; private set; }

    /// <summary>How many milliseconds after <see cref="outState"/> the effect disappears.</summary>
    public int outDelayTime { get; private set; }

    public EffectPos effectPos { get; private set; }

    /// <summary>The part of the figure at which the effect is shown, if <see cref="effectPos"/> is a body slot.</summary>
    public string effectPosSlot { get; private set; } = "";

    public EffectPos flyTargetPos { get; private set; }

    /// <summary>The part of the figure to which the effect flies, if <see cref="flyTargetPos"/> is a body slot.</summary>
    public string flyTargetSlot { get; private set; } = "";

    /// <summary>
    /// Whether the effect faces the same way as the unit on which it is shown, and not as the unit that acts.
    /// </summary>
    public bool isLookAt { get; private set; }

    public void Decode(TableReader row)
    {
        effectDataId = row.Int(1);
        isBullet = row.NumberFlag(2);
        inState = (EBattleUnitState)row.Int(3);
        inDelayTime = row.Int(4);
        outState = (EBattleUnitState)row.Int(5);
        outDelayTime = row.Int(6);
        effectPos = (EffectPos)row.Int(7);
        effectPosSlot = row[8];
        flyTargetPos = (EffectPos)row.Int(9);
        flyTargetSlot = row[10];

        // Unlike the other flag, this one is also true for an empty cell.
        isLookAt = row[11] != "0";
    }

    public MEffect? GetMEffect() => mEffect ??= MasterDataManage.GetMasterData<MEffect>(effectDataId.ToString());
}
