namespace Yorunami.Client;

/// <summary>
/// The button of a unit's icon. Holding it down opens the popup with the unit's facts. If the unit can't be chosen, a tap shows
/// the reason.
/// </summary>
public sealed class UnitButton : Button
{
    private const double HoldSeconds = 0.5;

    private const double ClockRoundingErrorSeconds = 1e-6;

    [Wired] public UnitItem item = null!;
    private double BtnDownTime;

    // Whether the button is held down and may still open the popup.
    private bool isDown;
    private bool wasHeld;

    public UnitButton() => MergesDoubleClick = true;

    public override void OnPress(PointerEvent pointer)
    {
        base.OnPress(pointer);
        BtnDownTime = Clock.UnscaledTime;
        wasHeld = false;
        isDown = !item.IsNullData && item.showType.OpensPopup;
    }

    // This is also called when a list begins to scroll. So scrolling never opens the popup.
    public override void OnRelease(PointerEvent pointer)
    {
        base.OnRelease(pointer);
        isDown = false;
    }

    public override void OnClick(PointerEvent pointer)
    {
        if (wasHeld) return;

        base.OnClick(pointer);

        // For a unit that is chosen already, there is nothing to explain.
        if (Interactable || item.isSel) return;
        if (item is { IsMasked: true, MaskReason: { } reason }) Explain(reason);
    }

    protected override void OnFrame()
    {
        if (!isDown || Clock.UnscaledTime - BtnDownTime <= HoldSeconds + ClockRoundingErrorSeconds) return;

        isDown = false;
        wasHeld = true;
        if (item.data is { } unit && !UnitAwakeManager.GetInstance().IsPresenting)
            UnitAttributeMiniUI.OpenFor(unit);
    }

    private static void Explain(string reason)
    {
        UiSound.Cancel();
        Toast.Show(LanguageManager.Get(reason));
    }
}
