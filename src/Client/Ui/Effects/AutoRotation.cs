namespace Yorunami.Client;

/// <summary>Turns an object all the time, around its vertical axis.</summary>
public class AutoRotation : Component
{
    [Wired] public Transform target = null!;

    /// <summary>How far the object turns in a frame, in degrees.</summary>
    public float speed = 0.3f;

    private Vector3 startRotation, changeRotation;

    public bool isPlay { get; private set; }

    public void Play() => isPlay = true;

    public void Pause() => isPlay = false;

    public void RePlay()
    {
        changeRotation = startRotation;
        isPlay = true;
    }

    public void ResetAngle()
    {
        changeRotation = startRotation;
        target.LocalAngles = startRotation;
    }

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
