namespace Yorunami.Client;

// Stored volumes, muting, and the fade between the game's music and the music collection's.
public sealed partial class SoundControll
{
    public const string SOUND_ON = nameof(SoundVolumeType.SOUND_ON);
    public const string BGM_VOLUME = nameof(SoundVolumeType.BGM_VOLUME);
    public const string SE_VOLUME = nameof(SoundVolumeType.SE_VOLUME);
    public const string VOICE_VOLUME = nameof(SoundVolumeType.VOICE_VOLUME);

    /// <summary>The last level set for any layer. The music's fade starts from it, not from what is heard.</summary>
    private float _volume;

    public static bool BACKGROUNDMUSIC_ON { get; private set; } = true;
    public static bool SOUNDEFFECT_ON { get; private set; } = true;

    public void SaveSoundVolume(SoundVolumeType type, float value) => Preferences.SetFloat(type.ToString(), value);

    public void SaveSoundVolume(SoundType layer, float value) => SaveSoundVolume((SoundVolumeType)layer, value);

    public float GetSoundVolume(SoundVolumeType type, float fallback = 1) => Preferences.GetFloat(type.ToString(), fallback);

    public float GetSoundVolume(SoundType layer, float fallback = 1) => GetSoundVolume((SoundVolumeType)layer, fallback);

    /// <summary>Changes what plays on the layer now; it stores nothing.</summary>
    public void SetVolume(SoundType layer, float volume)
    {
        _volume = volume;
        foreach (var sound in SoundsOf(layer)) sound.SetSoundVolume(volume);
    }

    public void MuteAllSounds() => Switch(playingList.Values, isOn: false);

    public void RestoreAllSounds() => Switch(playingList.Values, isOn: true);

    public void BackgoundMusicSwitch() => Switch(playingList.Values.Where(IsBackground), BACKGROUNDMUSIC_ON = !BACKGROUNDMUSIC_ON);

    public void SoundEffectSwitch() => Switch(playingList.Values.Where(sound => !IsBackground(sound)), SOUNDEFFECT_ON = !SOUNDEFFECT_ON);

    private static bool IsBackground(SoundControllLocal sound) => (SoundLayer)sound.myLayer == SoundLayer.BACKGOUND;

    private static void Switch(IEnumerable<SoundControllLocal> sounds, bool isOn)
    {
        foreach (var sound in sounds)
        {
            if (isOn) sound.RestoreSoundVolume();
            else sound.DisableSoundVolume();
        }
    }
}
