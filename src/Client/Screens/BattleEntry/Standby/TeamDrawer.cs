namespace Yorunami.Client;

/// <summary>
/// The drawer with the player's own units at the lower edge of the standby screen. When it is raised, the team moves up to make
/// room.
/// </summary>
public sealed class TeamDrawer : Component
{
    private const float Seconds = 0.25f, Lift = 126;

    /// <summary>The drawer itself. It stays active while it is lowered, so that its list is ready when it is raised.</summary>
    [Wired] public Transform tray = null!;

    [Wired] public List<Transform> lifted = [];
    [Wired] public List<SceneObject> whenRaised = [], whenLowered = [];

    private float raisedShare;
    private Tween? move;

    public bool IsRaised { get; private set; }

    public void Raise() => Move(raised: true);

    public void Lower() => Move(raised: false);

    public void Shut()
    {
        Lower();
        move?.Complete();
    }

    private void Move(bool raised)
    {
        if (raised == IsRaised) return;
        IsRaised = raised;
        whenRaised.ForEach(part => part.SetActive(raised));
        whenLowered.ForEach(part => part.SetActive(!raised));
        move?.Kill();
        move = Tween.Number(this, raisedShare, raised ? 1 : 0, Seconds, SetShare).Eased(Ease.OutCubic);
    }

    private void SetShare(float value)
    {
        var step = new Vector2(0, value - raisedShare);
        raisedShare = value;
        tray.AnchoredPosition += step * tray.Height;
        foreach (var part in lifted) part.AnchoredPosition += step * Lift;
    }
}
