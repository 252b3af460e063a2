namespace Yorunami.Client;

/// <summary>The large record. It turns while music is heard; between two pieces the arm lifts and it runs down.</summary>
public sealed class Turntable : Component
{
    private const float SecondsATurn = 1.8f, LiftDegrees = 12, ArmSeconds = 0.25f, RunUpSeconds = 0.6f, Audible = 0.4f;

    [Wired] public Transform label = null!, arm = null!;
    [Wired] public AlphaGroup notes = null!;

    private float lift = 1, pace, angle;

    private static bool IsMusicHeard => MusicManager.GetInstance() is { playerStatus: MusicPlayerStatus.Play } radio
        ? radio.isReady && radio.GetVolume() > Audible
        : SoundControll.GetInstance().MusicShare > Audible;

    protected override void OnFrame()
    {
        var towardsPlaying = (IsMusicHeard ? 1 : -1) * Clock.UnscaledDelta;
        lift = Math.Clamp(lift - towardsPlaying / ArmSeconds, 0, 1);
        pace = Math.Clamp(pace + towardsPlaying / RunUpSeconds, 0, 1);
        angle = (angle - pace * 360 / SecondsATurn * Clock.UnscaledDelta) % 360;
        label.LocalAngles = new Vector3(0, 0, angle);
        arm.LocalAngles = new Vector3(0, 0, LiftDegrees * lift * lift * (3 - 2 * lift));
        notes.Alpha = pace;
    }
}
