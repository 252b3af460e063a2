namespace Yorunami.Client;

/// <summary>The state of the music collection's streamed player.</summary>
public enum MusicPlayerStatus
{
    Play,
    Pause,
    Stop,
}
