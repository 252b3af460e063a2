namespace Yorunami.Client;

/// <summary>The effect of recovered health. It can't be skipped.</summary>
[Unused("Health recovers only in battles, which show it themselves")]
public class HPRecoveryEffect : UnitEffectBase
{
    private const int EffectListId = 10036;

    /// <summary>Called when the effect ends.</summary>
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
