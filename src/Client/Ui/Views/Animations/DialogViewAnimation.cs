namespace Yorunami.Client;

/// <summary>Grows a dialog from nine tenths as it fades in, and the reverse.</summary>
public sealed class DialogViewAnimation : ViewAnimation
{
    private const float Smallest = 0.9f;

    // Two texts that lie half transparent over each other can't be read: the dialog is there before it has grown.
    private const float OpaqueFrom = 0.3f;

    // It takes its first look at once, or it would show whole for the frame before the move starts.
    public override IViewAnimation MoveIn()
    {
        Show(0);
        return base.MoveIn();
    }

    protected override void OnStarted() =>
        InitEvent(Tween.Number(this, m_isMoveIn ? 0 : 1, m_isMoveIn ? 1 : 0, Duration, Show).Eased(Ease.OutCubic));

    private void Show(float share) =>
        (Transform.LocalScale, Group.Alpha) = (new Vector3(float.Lerp(Smallest, 1, share)), Math.Min(share / OpaqueFrom, 1));
}
