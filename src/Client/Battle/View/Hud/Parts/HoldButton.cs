namespace Yorunami.Client;

/// <summary>A button that explains itself while it is held down. Letting go after that is no click.</summary>
public abstract class HoldButton : Button
{
    private const float HoldSeconds = 0.4f, TipsLift = 56;

    private double? pressedAt;
    private bool wasHeld;

    public override void OnPress(PointerEvent pointer)
    {
        base.OnPress(pointer);
        (pressedAt, wasHeld) = (Clock.UnscaledTime, false);
    }

    public override void OnRelease(PointerEvent pointer)
    {
        base.OnRelease(pointer);
        pressedAt = null;
        if (wasHeld) HideTips();
    }

    public sealed override void OnClick(PointerEvent pointer)
    {
        if (!wasHeld) OnTap();
    }

    protected abstract void OnTap();

    protected abstract void OnHold();

    protected virtual void HideTips() => EngineEventManager.Post(EngineEventType.HIDE_TIPS);

    protected static void ShowTips(TipsType type, object about, float coolDown = -1) =>
        new TipsData { type = type, data = about, skillCD = coolDown, isShowBtn = false, offsetY = TipsLift }.Show();

    protected override void OnFrame()
    {
        if (!(Clock.UnscaledTime - pressedAt >= HoldSeconds)) return;
        (pressedAt, wasHeld) = (null, true);
        OnHold();
    }
}
