namespace Yorunami.Client;

/// <summary>The touch area of a unit's icon. Held down it opens the unit's popup; masked, it says why.</summary>
public sealed class UnitButton : Button
{
    private const double HoldSeconds = 0.5, Rounding = 1e-6;

    [Wired] public UnitItem item = null!;

    private double BtnDownTime;
    private bool isDown, wasHeld;

    public UnitButton() => MergesDoubleClick = true;

    public override void OnPress(PointerEvent pointer)
    {
        base.OnPress(pointer);
        (BtnDownTime, wasHeld) = (Clock.UnscaledTime, false);
        isDown = !item.IsNullData && item.showType.OpensPopup;
    }

    // A list that takes the drag releases its icon, so scrolling never opens the popup.
    public override void OnRelease(PointerEvent pointer)
    {
        base.OnRelease(pointer);
        isDown = false;
    }

    public override void OnClick(PointerEvent pointer)
    {
        if (wasHeld) return;
        base.OnClick(pointer);
        if (!Interactable && item is { IsMasked: true, MaskReason: { } reason } && !item.isSel) Explain(reason);
    }

    protected override void OnFrame()
    {
        if (!isDown || Clock.UnscaledTime - BtnDownTime <= HoldSeconds + Rounding) return;
        (isDown, wasHeld) = (false, true);
        if (item.data is { } unit && !UnitAwakeManager.GetInstance().IsPresenting)
            UnitAttributeMiniUI.OpenFor(unit);
    }

    private static void Explain(string reason)
    {
        UiSound.Cancel();
        Toast.Show(LanguageManager.Get(reason));
    }
}
