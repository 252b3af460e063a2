namespace Yorunami.Client;

/// <summary>The engine's source of one sound, with a gradual fade-in and notice of the clip's end.</summary>
public sealed class GameAudioSource : Component
{
    private const float FadeInPerFrame = 0.01f;

    private float scale;

    public AudioSource audioSource { get; private set; } = null!;
    public bool isInGraualy { get; set; }
    public bool loop { get => audioSource.Loop; set => audioSource.Loop = value; }
    public bool isPlaying => audioSource.IsPlaying;

    /// <summary>The end is timed in game time, so a fast battle cuts its sounds short.</summary>
    public AudioClip? clip
    {
        get => audioSource.Clip;
        set
        {
            audioSource.Clip = value;
            if (value != null) Delay(PlayEnd, value.Length);
        }
    }

    public float volume
    {
        get;
        set
        {
            field = value;
            RefreshVolume();
        }
    } = 1;

    public void Play()
    {
        scale = isInGraualy ? 0 : 1;
        RefreshVolume();
        audioSource.Play();
    }

    /// <summary>Goes on from where it was held, and rises from silence.</summary>
    public void Resume()
    {
        if (audioSource.Enabled) return;
        (isInGraualy, scale) = (true, 0);
        RefreshVolume();
        audioSource.Enabled = true;
    }

    protected override void OnCreated() => audioSource = Owner.GetOrAdd<AudioSource>();

    protected override void OnFrame()
    {
        // A box that holds the game's time also holds the delayed end and any fade-out, but sounds play on beneath it.
        var isHeardOut = !loop && audioSource is { Enabled: true, IsPlaying: false };
        if (Clock.IsHeld && isHeardOut) Owner.Destroy();

        if (!isInGraualy || scale >= 1) return;
        scale = Math.Min(scale + FadeInPerFrame, 1);
        RefreshVolume();
    }

    private void RefreshVolume() => audioSource.Volume = scale * volume;

    private void PlayEnd()
    {
        if (!loop) SoundControll.GetInstance().EndOfClip(this);
    }
}
