namespace Yorunami.Client;

/// <summary>The other look of a disc's icon: the record stands in its sleeve and looks out at the right.</summary>
public sealed class DiscSleeve : Component
{
    private const float RecordScale = 1.22f, PullSeconds = 0.2f, PlaySeconds = 2;

    /// <summary>The sign sticks in the sleeve's corner.</summary>
    private static readonly Vector3 Corner = new(-35, 35, 0);

    [Wired] public GameImage cover = null!, song = null!;
    [Wired] public Transform record = null!, sign = null!;

    /// <summary>What only the icon without a sleeve has.</summary>
    [Wired] public List<SceneObject> bare = [];

    /// <summary>How far the record's centre is from the sleeve's: at rest, and pulled out.</summary>
    public float restingAt = 18, pulledTo = 40;

    private MDisc? disc;
    private Vector3? home, signHome;
    private Tween? pull, spin;

    /// <summary>Counts from the next time that the icon is shown.</summary>
    public bool IsOn { get; set; }

    public void Show(MDisc shown)
    {
        disc = shown;
        if (!IsOn || !IsRunning) return;
        UIIconFactory.GetDiscSleeve(disc, cover);
        UIIconFactory.GetDiscSong(disc, song);
    }

    /// <summary>Pulled out, the record plays for a moment.</summary>
    public void PullOut(bool isOut)
    {
        if (!IsOn) return;
        Stop();
        pull = record.TweenLocalX(isOut ? pulledTo : restingAt, PullSeconds);
        if (isOut) spin = Tween.Number(this, 0, -720, PlaySeconds, angle => record.LocalAngles = new Vector3(0, 0, angle));
    }

    protected override void OnEnabled()
    {
        Stop();
        home ??= record.LocalPosition;
        signHome ??= sign.LocalPosition;
        cover.Owner.SetActive(IsOn);
        bare.ForEach(part => part.SetActive(!IsOn));
        record.LocalPosition = IsOn ? new Vector3(restingAt, 0, 0) : home.Value;
        record.LocalScale = new Vector3(IsOn ? RecordScale : 1);
        sign.LocalPosition = IsOn ? Corner : signHome.Value;
        if (disc is not null) Show(disc);
    }

    private void Stop()
    {
        pull?.Kill();
        spin?.Complete();
    }
}
