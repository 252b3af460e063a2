namespace Yorunami.Client;

/// <summary>The row of own units that rises over the foot of the standby screen, and lifts the team out of its way.</summary>
public sealed class TeamDrawer : Component
{
    private const float Seconds = 0.25f, Lift = 126;

    /// <summary>It stays active below the screen, so that its row is built while nobody looks.</summary>
    [Wired] public Transform tray = null!;

    [Wired] public List<Transform> lifted = [];
    [Wired] public List<SceneObject> whenRaised = [], whenLowered = [];

    private float share;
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
