namespace Yorunami.Client;

/// <summary>
/// The move of the growth screens: one panel comes from above and one from the right, and they leave the same way.
/// </summary>
public sealed class UnitStrengthenUIAnimation : ViewAnimation
{
    /// <summary>Both are partly on the screen where they start, so the view fades over this share of the way.</summary>
    private const float Fading = 0.5f;

    public Vector3 vStartPos, hStartPos;
    public Transform VTarget = null!, HTarget = null!;

    /// <param name="away">0 is at home, 1 outside.</param>
    public void Place(float away)
    {
        (VTarget.LocalPosition, HTarget.LocalPosition) = (vStartPos * away, hStartPos * away);
        Owner.GetOrAdd<AlphaGroup>().Alpha = Math.Min(1, (1 - away) / Fading);
    }

    protected override void OnStarted()
    {
        (moveInTime, moveOutTime) = (0.3f, 0.2f);
        InitEvent(Tween.Number(this, m_isMoveIn ? 1 : 0, m_isMoveIn ? 0 : 1, Duration, Place));
    }
}
