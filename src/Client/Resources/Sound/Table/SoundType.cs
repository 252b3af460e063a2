namespace Yorunami.Client;

/// <summary>The layers that have a volume; a cue on any other plays silently.</summary>
public enum SoundType
{
    VOICE = 10,
    BGM = 30,
    SE = 50,
}
