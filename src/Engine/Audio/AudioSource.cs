namespace Yorunami.Engine;

/// <summary>
/// Plays a clip. The clip ends after its length in real time, also without a sound device. While the component is disabled, the
/// clip stands still, and afterwards it goes on from there.
/// </summary>
public sealed class AudioSource : Component
{
    private bool isStarted;
    private double playedBeforePause, runningSince;
    private Voice? voice;

    /// <summary>The clip to play. Setting another one stops the present one.</summary>
    public AudioClip? Clip
    {
        get;
        set
        {
            if (!ReferenceEquals(field, value)) Stop();
            field = value;
        }
    }

    public float Volume
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            voice?.Volume = field * Gain;
        }
    } = 1;

    /// <summary>
    /// A factor by which the volume is multiplied, from 0 to 1. It lets a sound be lowered for a while without a change of
    /// <see cref="Volume"/>.
    /// </summary>
    public float Gain
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            voice?.Volume = Volume * field;
        }
    } = 1;

    /// <summary>
    /// The share of their volume that other sounds keep while this one is heard, from 0 to 1. It is below 1 for speech, and must
    /// be set before the sound starts.
    /// </summary>
    public float ShareOfOthers { get; set; } = 1;

    public bool Loop
    {
        get;
        set
        {
            if (field == value) return;

            // A clip that is over doesn't begin again when it is set to loop.
            if (!IsUnderway) Stop();

            // From now on, only the time since the clip last began counts. Otherwise a clip that has looped would already be over
            // when it no longer loops.
            var secondsBeforeItLastBegan = Played - Time;
            playedBeforePause -= secondsBeforeItLastBegan;
            field = value;
            voice?.Loop = value;
        }
    }

    /// <summary>Whether the sound fades out when the component is disabled or destroyed, instead of breaking off.</summary>
    public bool RingsOut { get; set; }

    public bool IsPlaying => IsRunning && IsUnderway;

    /// <summary>How many seconds of the clip have been played since it last began. A loop begins it again and again.</summary>
    public float Time => IsUnderway ? (float)(Played % Clip!.Length) : 0;

    private bool IsUnderway => isStarted && Clip != null && (Loop || Played < Clip.Length);
    private double Played => playedBeforePause + (IsRunning ? Clock.RealTime - runningSince : 0);

    /// <summary>Plays the clip from its beginning. A disabled source starts once it is enabled.</summary>
    public void Play()
    {
        Stop();
        if (Clip == null || IsGone) return;

        isStarted = true;
        playedBeforePause = 0;
        runningSince = Clock.RealTime;
        voice = Host.Service<SoundOutput>().Start(Clip, Volume * Gain, Loop, paused: !IsRunning, ShareOfOthers);
    }

    public void Stop()
    {
        voice?.IsStopped = true;
        voice = null;
        isStarted = false;
    }

    protected override void OnEnabled()
    {
        runningSince = Clock.RealTime;
        voice?.IsPaused = false;
    }

    protected override void OnDisabled()
    {
        playedBeforePause += Clock.RealTime - runningSince;

        // A component that is destroyed is disabled first. So its sound rings out, too.
        voice?.RingsOut = RingsOut;
        voice?.IsPaused = true;
    }

    protected override void OnDestroyed() => Stop();
}
