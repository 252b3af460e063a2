namespace Yorunami.Client;

/// <summary>A playing sound. It belongs to the present scene, and is destroyed with it.</summary>
public sealed class SoundControllLocal
{
    /// <summary>
    /// For how long a sound counts as just begun. If it is started twice within this time, the player hears a single sound that
    /// is too loud.
    /// </summary>
    public const float JustBegunSeconds = 0.04f;

    private const float ShareBeneathVoice = 0.32f;

    private readonly SceneObject soundObj;
    private SoundData soundData;

    public SoundControllLocal(AudioClip clip, SoundData soundData, bool isInGraualy)
    {
        this.soundData = soundData;
        soundObj = new SceneObject(clip.Name + "_sound");
        audioSource = soundObj.Add<GameAudioSource>();

        // For a cue of an unknown type, RestoreSoundVolume sets no volume. So it stays silent.
        audioSource.volume = 0;
        RestoreSoundVolume();
        audioSource.clip = clip;
        audioSource.loop = soundData.Loop;
        audioSource.isInGraualy = isInGraualy;

        // If the sound is stopped or its scene ends, it fades out quickly instead of breaking off.
        audioSource.audioSource.RingsOut = true;
        if (soundData.IsVoice) audioSource.audioSource.ShareOfOthers = ShareBeneathVoice;
        var isUnitVoice = soundData.IsVoice && myLayer == SoundType.SE;
        if (isUnitVoice) audioSource.audioSource.Gain = GainOfUnitVoices();
        audioSource.Play();
    }

    public GameAudioSource audioSource { get; }
    public string Cue => soundData.Name;
    public SoundType myLayer => soundData.MyLayer;
    public bool isPlaying => audioSource.isPlaying;

    public bool HasJustBegun => isPlaying && audioSource.audioSource.Time < JustBegunSeconds;

    public bool IsAlive => soundObj != null && audioSource.clip != null;

    /// <summary>
    /// Lets the sound play on, but from now on it belongs to another cue. If the sound is fading out, it gets louder again.
    /// </summary>
    public void GoOnAs(SoundData cue)
    {
        soundObj.Get<MFadeOutHelper>()?.Destroy();
        soundData = cue;
        RestoreSoundVolume();
    }

    public void Play() => audioSource.Resume();

    /// <summary>Pauses the sound until <see cref="Play"/> is called.</summary>
    public void Stop() => audioSource.audioSource.Enabled = false;

    /// <summary>Sets the volume, even if the player has switched all sound off.</summary>
    public void SetSoundVolume(float volume) => audioSource.volume = soundData.VolumeReductionRate * volume;

    public void DisableSoundVolume() => audioSource.volume = 0;

    /// <summary>Sets the volume that the player has chosen for this type of sound.</summary>
    public void RestoreSoundVolume()
    {
        var player = SoundControll.GetInstance();
        if (!player.IsSoundOn) DisableSoundVolume();
        else if (Enum.IsDefined(myLayer)) SetSoundVolume(player.GetSoundVolume(myLayer, soundData.DefaultVolume));
    }

    public void DestroySound()
    {
        if (soundObj == null) return;
        audioSource.audioSource.Stop();
        soundObj.Destroy();
    }

    public void FadeOutAndDestroy(float seconds)
    {
        if (soundObj != null) soundObj.Add<MFadeOutHelper>().Init(audioSource.audioSource, seconds, DestroySound);
    }

    // Units' voices have the volume of the sound effects. This makes them softer if the player wants voices to be softer.
    private static float GainOfUnitVoices()
    {
        var player = SoundControll.GetInstance();
        var effects = Math.Max(player.ChosenVolume(SoundType.SE), 0.01f); // Without effects, this would divide by 0.
        return player.ChosenVolume(SoundType.VOICE) / effects;
    }
}
