namespace Yorunami.Client;

/// <summary>The types of sounds. The player can choose a volume for each. A cue with any other number is silent.</summary>
public enum SoundType
{
    VOICE = 10,
    BGM = 30,
    SE = 50,
}
