namespace Yorunami.Client;

/// <summary>
/// The large record player. Its record turns while music is heard. Between two tracks its arm is lifted, and the record slows
/// down.
/// </summary>
public sealed class Turntable : Component
{
    private const float SecondsATurn = 1.8f;

    // By how many degrees the arm is turned when it is lifted.
    private const float LiftDegrees = 12;

    // How long it takes to lift the arm, and until the record turns at full speed.
    private const float ArmSeconds = 0.25f, RunUpSeconds = 0.6f;

    // The volume above which music counts as heard.
    private const float Audible = 0.4f;

    [Wired] public Transform label = null!, arm = null!;
    [Wired] public AlphaGroup notes = null!;

    // How far the arm is lifted, from 0 to 1.
    private float lift = 1;

    // The record's speed, from 0 to 1.
    private float pace;

    // The record's angle in degrees.
    private float angle;

    private static bool IsMusicHeard
    {
        get
        {
            var radio = MusicManager.GetInstance();
            if (radio.playerStatus == MusicPlayerStatus.Play) return radio.isReady && radio.GetVolume() > Audible;
            return SoundControll.GetInstance().MusicGain > Audible;
        }
    }

    protected override void OnFrame()
    {
        var towardsPlaying = (IsMusicHeard ? 1 : -1) * Clock.UnscaledDelta;
        lift = Math.Clamp(lift - towardsPlaying / ArmSeconds, 0, 1);
        pace = Math.Clamp(pace + towardsPlaying / RunUpSeconds, 0, 1);
        angle = (angle - pace * 360 / SecondsATurn * Clock.UnscaledDelta) % 360;
        label.LocalAngles = new Vector3(0, 0, angle);

        // The arm starts and stops softly.
        var softLift = lift * lift * (3 - 2 * lift);
        arm.LocalAngles = new Vector3(0, 0, LiftDegrees * softLift);
        notes.Alpha = pace;
    }
}
