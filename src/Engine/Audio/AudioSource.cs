namespace Yorunami.Engine;

/// <summary>
/// Plays one clip. It ends by the clip's length in real time, with or without a sound device; disabling holds it,
/// enabling goes on from there.
/// </summary>
public sealed class AudioSource : Component
{
    private bool isStarted;
    private double playedBefore, runningSince;
    private Voice? voice;

    /// <summary>Another clip stops what plays.</summary>
    public AudioClip? Clip
    {
        get;
        set
        {
            if (!ReferenceEquals(field, value)) Stop();
            field = value;
        }
    }

    /// <summary>From 0 to 1.</summary>
    public float Volume
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            voice?.Volume = field * Share;
        }
    } = 1;

    /// <summary>A second factor from 0 to 1, for making room for another sound while the volume keeps its own course.</summary>
    public float Share
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            voice?.Volume = Volume * field;
        }
    } = 1;

    /// <summary>
    /// For speech, set before it starts: how much of all other sounds is let through while it is heard, from 0 to 1.
    /// </summary>
    public float ShareOfOthers { get; set; } = 1;

    public bool Loop
    {
        get;
        set
        {
            if (isStarted && Clip != null && field != value) KeepOnlyThisPass();
            field = value;
            voice?.Loop = value;
        }
    }

    /// <summary>When its object goes or it is disabled, what is heard fades instead of breaking off.</summary>
    public bool RingsOut { get; set; }

    public bool IsPlaying => IsRunning && IsUnderway;

    /// <summary>Seconds into the clip.</summary>
    public float Time => IsUnderway ? (float)(Played % Clip!.Length) : 0;

    private bool IsUnderway => isStarted && Clip != null && (Loop || Played < Clip.Length);
    private double Played => playedBefore + (IsRunning ? Clock.RealTime - runningSince : 0);

    /// <summary>Starts from the beginning; on a disabled source, once it is enabled.</summary>
    public void Play()
    {
        Stop();
        if (Clip == null || IsGone) return;
        (isStarted, playedBefore, runningSince) = (true, 0, Clock.RealTime);
        voice = Host.Service<SoundOutput>().Start(Clip, Volume * Share, Loop, held: !IsRunning, ShareOfOthers);
    }

    public void Stop()
    {
        voice?.IsStopped = true;
        (isStarted, voice) = (false, null);
    }

    protected override void OnEnabled()
    {
        runningSince = Clock.RealTime;
        voice?.IsHeld = false;
    }

    protected override void OnDisabled()
    {
        playedBefore += Clock.RealTime - runningSince;
        voice?.RingsOut = RingsOut;
        voice?.IsHeld = true;
    }

    protected override void OnDestroyed() => Stop();

    private void KeepOnlyThisPass()
    {
        if (IsUnderway) playedBefore -= Played - Time;
        else Stop();
    }
}
