namespace Yorunami.Client;

/// <summary>
/// The large record player. Its record turns while music is heard. Between two tracks its arm is lifted, and the record slows
/// down.
/// </summary>
public sealed class Turntable : Component
{
    private const float SecondsATurn = 1.8f;
    private const float LiftDegrees = 12;
    private const float LiftSeconds = 0.25f, RunUpSeconds = 0.6f;

    // Softer music is fading in or out, which belongs to the pause between two tracks.
    private const float AudibleVolume = 0.4f;

    [Wired] public Transform label = null!, arm = null!;
    [Wired] public AlphaGroup notes = null!;

    private float armLift = 1;
    private float recordPace;
    private float recordDegrees;

    private static bool IsMusicHeard
    {
        get
        {
            var radio = MusicManager.GetInstance();
            if (radio.playerStatus == MusicPlayerStatus.Play) return radio.isReady && radio.GetVolume() > AudibleVolume;
            return SoundControll.GetInstance().MusicGain > AudibleVolume;
        }
    }

    protected override void OnFrame()
    {
        var secondsTowardsPlaying = (IsMusicHeard ? 1 : -1) * Clock.UnscaledDelta;
        armLift = Math.Clamp(armLift - secondsTowardsPlaying / LiftSeconds, 0, 1);
        recordPace = Math.Clamp(recordPace + secondsTowardsPlaying / RunUpSeconds, 0, 1);
        recordDegrees = (recordDegrees - recordPace * 360 / SecondsATurn * Clock.UnscaledDelta) % 360;
        label.LocalAngles = new Vector3(0, 0, recordDegrees);

        var softLift = armLift * armLift * (3 - 2 * armLift);
        arm.LocalAngles = new Vector3(0, 0, LiftDegrees * softLift);
        notes.Alpha = recordPace;
    }
}
