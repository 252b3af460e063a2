namespace Yorunami.Client;

/// <summary>The state of the radio.</summary>
public enum MusicPlayerStatus
{
    Play,
    Pause,
    Stop,
}
