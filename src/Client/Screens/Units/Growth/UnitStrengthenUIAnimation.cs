namespace Yorunami.Client;

/// <summary>
/// The movement with which the growth screens appear and disappear. One panel comes from above and one from the right, and they
/// leave the same way.
/// </summary>
public sealed class UnitStrengthenUIAnimation : ViewAnimation
{
    // The panels start partly on the screen. So the view fades in and out on this share of their way.
    private const float FadeShare = 0.5f;

    public Vector3 vStartPos, hStartPos;

    public Transform VTarget = null!, HTarget = null!;

    /// <summary>Puts both panels where they come from.</summary>
    public void PlaceOutside() => Place(1);

    protected override void OnStarted()
    {
        moveInTime = 0.3f;
        moveOutTime = 0.2f;
        var start = m_isMoveIn ? 1 : 0;
        InitEvent(Tween.Number(this, start, 1 - start, Duration, Place));
    }

    // Puts both panels somewhere on their way: with 0 they are in their places, and with 1 where they come from.
    private void Place(float away)
    {
        VTarget.LocalPosition = vStartPos * away;
        HTarget.LocalPosition = hStartPos * away;
        Owner.GetOrAdd<AlphaGroup>().Alpha = Math.Min(1, (1 - away) / FadeShare);
    }
}
