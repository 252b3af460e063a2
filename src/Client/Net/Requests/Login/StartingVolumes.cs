namespace Yorunami.Client;

/// <summary>A new player hears music and effects at half volume.</summary>
internal static class StartingVolumes
{
    public const float Volume = 0.5f;

    public static void Store(bool keepChosen)
    {
        foreach (var type in new[] { SoundVolumeType.BGM_VOLUME, SoundVolumeType.SE_VOLUME })
            if (!keepChosen || !Preferences.Has(type.ToString())) SoundControll.GetInstance().SaveSoundVolume(type, Volume);
    }
}
