namespace Yorunami.Client;

/// <summary>Gives the icon of a disc another look: the record is in its sleeve, and a part of it is seen at the right.</summary>
public sealed class DiscSleeve : Component
{
    private const float RecordScale = 1.22f, PullSeconds = 0.2f, PlaySeconds = 2, PlayedAngle = -720;
    private static readonly Vector3 SignCorner = new(-35, 35, 0);

    [Wired] public GameImage cover = null!, song = null!;

    /// <summary>The record, and the sign of its genre.</summary>
    [Wired] public Transform record = null!, sign = null!;

    /// <summary>The parts of the icon that are hidden while it has a sleeve.</summary>
    [Wired] public List<SceneObject> bare = [];

    /// <summary>How far the record's centre is to the right of the sleeve's.</summary>
    public float restingAt = 18, pulledTo = 40;

    private MDisc? disc;
    private Vector3? bareRecordPlace, bareSignPlace;
    private Tween? pull, spin;

    /// <summary>Whether the icon has a sleeve. A change is seen the next time that the icon is shown.</summary>
    public bool IsOn { get; set; }

    public void Show(MDisc shown)
    {
        disc = shown;

        // While the icon is inactive, nothing is loaded. OnEnabled does it later.
        if (!IsOn || !IsRunning) return;
        UIIconFactory.GetDiscSleeve(disc, cover);
        UIIconFactory.GetDiscSong(disc, song);
    }

    public void PullOut(bool isOut)
    {
        if (!IsOn) return;
        Stop();
        pull = record.TweenLocalX(isOut ? pulledTo : restingAt, PullSeconds);
        if (isOut) spin = Tween.Number(this, 0, PlayedAngle, PlaySeconds, angle => record.LocalAngles = new Vector3(0, 0, angle));
    }

    protected override void OnEnabled()
    {
        Stop();
        bareRecordPlace ??= record.LocalPosition;
        bareSignPlace ??= sign.LocalPosition;
        cover.Owner.SetActive(IsOn);
        bare.ForEach(part => part.SetActive(!IsOn));
        record.LocalPosition = IsOn ? new Vector3(restingAt, 0, 0) : bareRecordPlace.Value;
        record.LocalScale = new Vector3(IsOn ? RecordScale : 1);
        sign.LocalPosition = IsOn ? SignCorner : bareSignPlace.Value;
        if (disc is not null) Show(disc);
    }

    private void Stop()
    {
        pull?.Kill();

        // Only at the end of the spin is the record upright again. So the spin jumps there, and doesn't just stop.
        spin?.Complete();
    }
}
