namespace Yorunami.Client;

/// <summary>A button that explains itself while it is held down. Letting go after that is no click.</summary>
public abstract class HoldButton : Button
{
    private const float HoldSeconds = 0.4f, TipsLift = 56;

    private double? pressedAt;
    private bool showsTips, isPressSpent;

    protected HoldButton() => TakesEveryPress = true;

    public override void OnPress(PointerEvent pointer)
    {
        base.OnPress(pointer);
        (pressedAt, isPressSpent) = (Clock.UnscaledTime, false);
    }

    public override void OnRelease(PointerEvent pointer)
    {
        base.OnRelease(pointer);
        EndHold();
    }

    public sealed override void OnClick(PointerEvent pointer)
    {
        if (!isPressSpent) base.OnClick(pointer);
    }

    protected abstract void OnTap();

    protected abstract void OnHold();

    protected virtual void HideTips() => EngineEventManager.Post(EngineEventType.HIDE_TIPS);

    protected static void ShowTips(TipsType type, object about, float coolDown = -1) =>
        new TipsData { type = type, data = about, skillCD = coolDown, isShowBtn = false, offsetY = TipsLift }.Show();

    /// <summary>Tells the player why a tap on the battle's HUD came to nothing.</summary>
    protected void Explain(string key) => Owner.GetInParents<HudControls>()?.prompt.Say(LanguageManager.Get(key));

    /// <summary>The present press has done its work: it ends without a click or a tooltip.</summary>
    protected void SpendPress()
    {
        isPressSpent = true;
        EndHold();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Clicked.Add(OnTap);
    }

    protected override void OnFrame()
    {
        if (!(Clock.UnscaledTime - pressedAt >= HoldSeconds)) return;
        (pressedAt, isPressSpent, showsTips) = (null, true, true);
        OnHold();
    }

    private void EndHold()
    {
        if (showsTips) HideTips();
        (pressedAt, showsTips) = (null, false);
    }
}
