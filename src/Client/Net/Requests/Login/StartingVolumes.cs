/*
 * Saves the volume 0.5 for BGM and SE, for both or just where none is stored yet.
 */
namespace Yorunami.Client;

internal static class StartingVolumes
{
    public const float Volume = 0.5f;

    public static void Store(bool keepChosen)
    {
        foreach (var type in new[] { SoundVolumeType.BGM_VOLUME, SoundVolumeType.SE_VOLUME })
        {
            // The key's presence decides, so a stored volume of 0 is kept too.
            var isKept = keepChosen && Preferences.Has(type.ToString());
            if (!isKept) SoundControll.GetInstance().SaveSoundVolume(type, Volume);
        }
    }
}
