namespace Yorunami.Client;

/// <summary>
/// The volumes that are stored. Each name is the key of a preference, and each number is that of a <see cref="SoundType"/>.
/// </summary>
public enum SoundVolumeType
{
    SOUND_ON = 0,
    VOICE_VOLUME = 10,
    BGM_VOLUME = 30,
    SE_VOLUME = 50,
}
