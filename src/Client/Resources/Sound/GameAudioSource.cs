namespace Yorunami.Client;

/// <summary>Plays a sound. It can fade in, and it tells <see cref="SoundControll"/> when the sound has ended.</summary>
public sealed class GameAudioSource : Component
{
    private const float FadeInPerFrame = 0.01f;

    // How far the sound has faded in, from 0 to 1.
    private float scale;

    public AudioSource audioSource { get; private set; } = null!;

    /// <summary>Whether the sound fades in.</summary>
    public bool isInGraualy { get; set; }
    public bool loop { get => audioSource.Loop; set => audioSource.Loop = value; }
    public bool isPlaying => audioSource.IsPlaying;

    /// <summary>
    /// The sound. Set it right before <see cref="Play"/>, because its time counts from then on. This is game time, so a battle at
    /// double speed ends its sounds early.
    /// </summary>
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

    /// <summary>Lets the sound fade in again after its <see cref="audioSource"/> was disabled.</summary>
    public void Resume()
    {
        if (audioSource.Enabled) return;
        isInGraualy = true;
        scale = 0;
        RefreshVolume();
        audioSource.Enabled = true;
    }

    protected override void OnCreated() => audioSource = Owner.GetOrAdd<AudioSource>();

    protected override void OnFrame()
    {
        // While a message box stops the game's time, sounds play on, but the delayed PlayEnd isn't called. So a sound that has
        // ended is removed here, which SoundControll notices by itself.
        var hasEnded = !loop && audioSource is { Enabled: true, IsPlaying: false };
        if (Clock.IsHeld && hasEnded) Owner.Destroy();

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
