namespace Yorunami.Client;

/// <summary>Spins an object about its vertical axis.</summary>
public class AutoRotation : Component
{
    [Wired] public Transform target = null!;

    /// <summary>Degrees a frame.</summary>
    public float speed = 0.3f;

    private Vector3 startRotation, changeRotation;

    public bool isPlay { get; private set; }

    public void Play() => isPlay = true;

    public void Pause() => isPlay = false;

    public void RePlay() => (changeRotation, isPlay) = (startRotation, true);

    public void ResetAngle() => target.LocalAngles = changeRotation = startRotation;

    protected override void OnStarted()
    {
        startRotation = target.LocalAngles;
        RePlay();
    }

    protected override void OnFrame()
    {
        if (!isPlay) return;
        changeRotation.Y = (changeRotation.Y + speed) % 360;
        target.LocalAngles = changeRotation;
    }
}
