namespace Yorunami.Client;

/// <summary>A button that shows a tooltip while it is held down. Letting it go then doesn't click it.</summary>
public abstract class HoldButton : Button
{
    private const float HoldSeconds = 0.4f, TipsLift = 56;

    // When the present press began. Null if there is none, or if it has already shown the tooltip.
    private double? pressedAt;

    private bool showsTips, isPressSpent;

    // A tap often changes what the button shows. The next tap must count all the same, without a pause.
    protected HoldButton() => TakesEveryPress = true;

    public override void OnPress(PointerEvent pointer)
    {
        base.OnPress(pointer);
        pressedAt = Clock.UnscaledTime;
        isPressSpent = false;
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

    /// <summary>Called at each click that counts. Letting go after the tooltip was shown doesn't count.</summary>
    protected virtual void OnTap() { }

    protected abstract void OnHold();

    protected virtual void HideTips() => EngineEventManager.Post(EngineEventType.HIDE_TIPS);

    /// <param name="coolDown">The cool-down of a skill in seconds. The tooltip shows it only if it is above 0.</param>
    protected static void ShowTips(TipsType type, object about, float coolDown = -1) =>
        new TipsData { type = type, data = about, skillCD = coolDown, isShowBtn = false, offsetY = TipsLift }.Show();

    /// <summary>Tells the player why a tap on the battle's HUD came to nothing.</summary>
    protected void Explain(string key) => Owner.GetInParents<HudControls>()?.prompt.Say(LanguageManager.Get(key));

    /// <summary>Ends the present press without a click or a tooltip, because it has already done something else.</summary>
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
        if (pressedAt is null || Clock.UnscaledTime - pressedAt < HoldSeconds) return;
        pressedAt = null;
        isPressSpent = true;
        showsTips = true;
        OnHold();
    }

    private void EndHold()
    {
        if (showsTips) HideTips();
        pressedAt = null;
        showsTips = false;
    }
}
