namespace Yorunami.Client;

// Stored volumes, muting, and the fade between the game's music and the music collection's.
public sealed partial class SoundControll
{
    public const string SOUND_ON = nameof(SoundVolumeType.SOUND_ON);
    public const string BGM_VOLUME = nameof(SoundVolumeType.BGM_VOLUME);
    public const string SE_VOLUME = nameof(SoundVolumeType.SE_VOLUME);
    public const string VOICE_VOLUME = nameof(SoundVolumeType.VOICE_VOLUME);

    private const float FadePerSecond = 0.5f;

    private static readonly PerHost<bool> MusicIsOn = new(() => true);
    private static readonly PerHost<bool> EffectsAreOn = new(() => true);

    private Action? fadeCallback;
    private Routine? fadeCor;

    /// <summary>The last level set for any layer. The music's fade starts from it, not from what is heard.</summary>
    private float _volume;

    public static bool BACKGROUNDMUSIC_ON => MusicIsOn.Value;
    public static bool SOUNDEFFECT_ON => EffectsAreOn.Value;

    public bool IsSoundOn => GetSoundVolume(SoundVolumeType.SOUND_ON) >= 1;

    /// <summary>The level that the player wants music at, be it the game's or the radio's.</summary>
    public static float MusicVolume =>
        Preferences.GetFloat(SOUND_ON, 1) < 1 ? 0 : Preferences.GetFloat(BGM_VOLUME, StartingVolumes.Volume);

    /// <summary>How much of the game's music is let through: none while the radio is heard.</summary>
    public float MusicShare
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var sound in SoundsOf(SoundType.BGM)) sound.audioSource.audioSource.Share = value;
        }
    } = 1;

    public void SaveSoundVolume(SoundVolumeType type, float value) => Preferences.SetFloat(type.ToString(), value);

    public void SaveSoundVolume(SoundType layer, float value) => SaveSoundVolume((SoundVolumeType)layer, value);

    public float GetSoundVolume(SoundVolumeType type, float fallback = 1) => Preferences.GetFloat(type.ToString(), fallback);

    public float GetSoundVolume(SoundType layer, float fallback = 1) => GetSoundVolume((SoundVolumeType)layer, fallback);

    /// <summary>What a volume control shows: the stored level, or the one that is heard while none is stored.</summary>
    public float ChosenVolume(SoundType layer) => GetSoundVolume(layer, StartingVolumes.Volume);

    /// <summary>Stores the player's choice. It is heard at once, unless all sound is switched off.</summary>
    public void ChooseVolume(SoundType layer, float volume)
    {
        SaveSoundVolume(layer, volume);
        if (IsSoundOn) SetVolume(layer, volume);
    }

    /// <summary>Changes what plays on the layer now; it stores nothing.</summary>
    public void SetVolume(SoundType layer, float volume)
    {
        _volume = volume;
        foreach (var sound in SoundsOf(layer)) sound.SetSoundVolume(volume);
    }

    public void MuteAllSounds() => Switch(playingList.Values, isOn: false);

    public void RestoreAllSounds() => Switch(playingList.Values, isOn: true);

    public void BackgoundMusicSwitch() =>
        Switch(playingList.Values.Where(IsBackground), MusicIsOn.Value = !MusicIsOn.Value);

    public void SoundEffectSwitch() =>
        Switch(playingList.Values.Where(sound => !IsBackground(sound)), EffectsAreOn.Value = !EffectsAreOn.Value);

    /// <summary>
    /// Fades the music down for a target of 0, else up to its stored volume. An earlier fade's callback is dropped.
    /// </summary>
    public void FadeBGM(float targetVolume, Action? callback = null)
    {
        EngineLog.Info($"FadeBGM {targetVolume}");
        fadeCallback = callback;
        fadeCor?.Stop();
        fadeCor = null;
        var fade = SceneConstant.routineHost.StartRoutine(FadeUpdate(direction: targetVolume == 0 ? -1 : 1));

        // A fade that ends at once has run its callback already, which may have begun the next one.
        fadeCor ??= fade;
    }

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
