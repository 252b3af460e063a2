namespace Yorunami.Client;

/// <summary>The player can choose a volume for each of these. A cue with any other number is silent.</summary>
public enum SoundType
{
    VOICE = 10,
    BGM = 30,
    SE = 50,
}
