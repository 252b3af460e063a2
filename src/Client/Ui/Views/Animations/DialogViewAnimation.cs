namespace Yorunami.Client;

/// <summary>Lets a dialog grow a little while it fades in, or shrink while it fades out.</summary>
public sealed class DialogViewAnimation : ViewAnimation
{
    private const float SmallestScale = 0.9f;

    // The share of the movement after which the dialog is opaque. It is short, since a transparent text over another one can't be
    // read.
    private const float OpaqueFrom = 0.3f;

    // The dialog has to be small at once. The movement starts a frame later, in which the dialog would be seen in its full size.
    public override IViewAnimation MoveIn()
    {
        Show(0);
        return base.MoveIn();
    }

    protected override void OnStarted()
    {
        var from = m_isMoveIn ? 0 : 1;
        var to = 1 - from;
        InitEvent(Tween.Number(this, from, to, Duration, Show).Eased(Ease.OutCubic));
    }

    private void Show(float share)
    {
        Transform.LocalScale = new Vector3(float.Lerp(SmallestScale, 1, share));
        Group.Alpha = Math.Min(share / OpaqueFrom, 1);
    }
}
