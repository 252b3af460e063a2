namespace Yorunami.Client;

/// <summary>Whether streamed music plays, which the game's own music gives way to.</summary>
public sealed class MusicManager : AbsSingleBase<MusicManager>
{
    public MusicPlayerStatus playerStatus { get; internal set; } = MusicPlayerStatus.Stop;

    public void Paused()
    {
        if (playerStatus == MusicPlayerStatus.Pause) return;
        playerStatus = MusicPlayerStatus.Pause;
        EngineEventManager.Post("music_pause_event");
    }
}
