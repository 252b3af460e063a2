namespace Yorunami.Client;

/// <summary>Each name is the key of a preference, and each number that of the layer it rules.</summary>
public enum SoundVolumeType
{
    SOUND_ON = 0,
    VOICE_VOLUME = 10,
    BGM_VOLUME = 30,
    SE_VOLUME = 50,
}
