namespace Yorunami.Client;

public sealed partial class SoundControll
{
    public const string SOUND_ON = nameof(SoundVolumeType.SOUND_ON);
    public const string BGM_VOLUME = nameof(SoundVolumeType.BGM_VOLUME);
    public const string SE_VOLUME = nameof(SoundVolumeType.SE_VOLUME);
    public const string VOICE_VOLUME = nameof(SoundVolumeType.VOICE_VOLUME);

    private const float FadePerSecond = 0.5f;

    private static readonly PerHost<bool> BackgroundLayerIsOn = new(() => true);
    private static readonly PerHost<bool> OtherLayersAreOn = new(() => true);

    private Action? fadeCallback;
    private Routine? fadeCor;

    // The volume that was last set for any type of sound, from 0 to 1. A fade of the music starts from it, but is never louder
    // than the player wants music to be.
    private float _volume;

    public static bool BACKGROUNDMUSIC_ON => BackgroundLayerIsOn.Value;
    public static bool SOUNDEFFECT_ON => OtherLayersAreOn.Value;

    public bool IsSoundOn => GetSoundVolume(SoundVolumeType.SOUND_ON) >= 1;

    /// <summary>The volume that the player has chosen for music, of the game and of the radio. From 0 to 1.</summary>
    public static float MusicVolume =>
        Preferences.GetFloat(SOUND_ON, 1) < 1 ? 0 : Preferences.GetFloat(BGM_VOLUME, StartingVolumes.Volume);

    /// <summary>The gain of the game's music. It is 0 while the radio plays.</summary>
    public float MusicGain
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var sound in SoundsOf(SoundType.BGM)) sound.audioSource.audioSource.Gain = value;
        }
    } = 1;

    public void SaveSoundVolume(SoundVolumeType type, float value) => Preferences.SetFloat(type.ToString(), value);

    public void SaveSoundVolume(SoundType type, float value) => SaveSoundVolume(VolumeOf(type), value);

    public float GetSoundVolume(SoundVolumeType type, float fallback = 1) => Preferences.GetFloat(type.ToString(), fallback);

    public float GetSoundVolume(SoundType type, float fallback = 1) => GetSoundVolume(VolumeOf(type), fallback);

    /// <summary>The volume that the settings show: the one that the player has chosen, or the usual one.</summary>
    public float ChosenVolume(SoundType type) => GetSoundVolume(type, StartingVolumes.Volume);

    public void ChooseVolume(SoundType type, float volume)
    {
        SaveSoundVolume(type, volume);
        if (IsSoundOn) SetVolume(type, volume);
    }

    /// <summary>Changes the volume of all playing sounds of a type, without storing it.</summary>
    public void SetVolume(SoundType type, float volume)
    {
        _volume = volume;
        foreach (var sound in SoundsOf(type)) sound.SetSoundVolume(volume);
    }

    public void MuteAllSounds() => Switch(playingList.Values, isOn: false);

    public void RestoreAllSounds() => Switch(playingList.Values, isOn: true);

    /// <summary>
    /// Switches the sounds of <see cref="SoundLayer.BACKGOUND"/> off, or on again. Despite its name, this doesn't concern the
    /// music: no cue of the game belongs to that layer.
    /// </summary>
    public void BackgoundMusicSwitch()
    {
        BackgroundLayerIsOn.Value = !BackgroundLayerIsOn.Value;
        Switch(playingList.Values.Where(IsBackground), BackgroundLayerIsOn.Value);
    }

    /// <summary>
    /// Switches music, effects and voices off, or on again: all sounds but those of <see cref="SoundLayer.BACKGOUND"/>.
    /// </summary>
    public void SoundEffectSwitch()
    {
        OtherLayersAreOn.Value = !OtherLayersAreOn.Value;
        Switch(playingList.Values.Where(sound => !IsBackground(sound)), OtherLayersAreOn.Value);
    }

    /// <param name="targetVolume">0 to fade out. Anything else fades in, to the volume that the player has chosen.</param>
    /// <param name="callback">Called at the end, unless another fade was started before.</param>
    public void FadeBGM(float targetVolume, Action? callback = null)
    {
        EngineLog.Info($"FadeBGM {targetVolume}");
        fadeCallback = callback;
        fadeCor?.Stop();
        fadeCor = null;
        var fade = SceneConstant.routineHost.StartRoutine(FadeUpdate(direction: targetVolume == 0 ? -1 : 1));

        // StartRoutine runs the first step at once. That may end this fade, and its callback may start another one, which fadeCor
        // has then already.
        fadeCor ??= fade;
    }

    // SoundType, SoundVolumeType and SoundLayer use the same numbers: those of the layers in the sound table.
    private static SoundVolumeType VolumeOf(SoundType type) => (SoundVolumeType)type;

    private static bool IsBackground(SoundControllLocal sound) => (SoundLayer)sound.myLayer == SoundLayer.BACKGOUND;

    private static void Switch(IEnumerable<SoundControllLocal> sounds, bool isOn)
    {
        foreach (var sound in sounds)
        {
            if (isOn) sound.RestoreSoundVolume();
            else sound.DisableSoundVolume();
        }
    }

    private IEnumerable<Wait> FadeUpdate(int direction)
    {
        EngineLog.Info("fadeUpdate");

        // The player's choice is always stored by now: on a new device, the login stores the usual volume.
        var loudest = IsSoundOn ? Math.Max(GetSoundVolume(SoundType.BGM), 0) : 0;
        while (true)
        {
            SetVolume(SoundType.BGM, Math.Clamp(_volume + direction * FadePerSecond * Clock.UnscaledDelta, 0, loudest));
            if (_volume == 0 || _volume == loudest) break;
            yield return Wait.NextFrame;
        }

        var callback = fadeCallback;
        fadeCallback = null;
        callback?.Invoke();
    }
}
