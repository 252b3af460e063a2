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

    /// <summary>The parts of the screen that move up to make room for the drawer.</summary>
    [Wired] public List<Transform> lifted = [];
    [Wired] public List<SceneObject> whenRaised = [], whenLowered = [];

    // How far the drawer is raised, from 0 to 1.
    private float share;
    private Tween? move;

    public bool IsRaised { get; private set; }

    public void Raise() => Move(raised: true);

    public void Lower() => Move(raised: false);

    /// <summary>Lowers the drawer at once.</summary>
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
        move = Tween.Number(this, share, raised ? 1 : 0, Seconds, SetShare).Eased(Ease.OutCubic);
    }

    private void SetShare(float value)
    {
        var step = new Vector2(0, value - share);
        share = value;
        tray.AnchoredPosition += step * tray.Height;
        foreach (var part in lifted) part.AnchoredPosition += step * Lift;
    }
}
