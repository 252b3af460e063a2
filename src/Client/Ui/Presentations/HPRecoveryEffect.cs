namespace Yorunami.Client;

/// <summary>Shows how a unit recovers HP. The player can't skip it, since isSkip is set only at its end.</summary>
[Unused("Health recovers only in battles, which show it themselves")]
public class HPRecoveryEffect : UnitEffectBase
{
    private const int EffectListId = 10036;

    public Action? callBackFun;

    public override void InitEffect()
    {
        effectId = EffectListId;
        base.InitEffect();
    }

    public override void Destroy()
    {
        isSkip = true;
        callBackFun?.Invoke();
        base.Destroy();
    }

    protected override void CheckSkip() => base.Destroy();
}
