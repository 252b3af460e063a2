namespace Yorunami.Client;

/// <summary>The presentation of a higher class. Add it to any active object.</summary>
[Unused("Whatever brings a new class shows it itself")]
public sealed class ClassUpEffect() : GrowthEffect(10064, "54_ClassUp")
{
    public Action? callBackFun;

    protected override void CheckSkip()
    {
        base.CheckSkip();
        callBackFun?.Invoke();
    }
}
