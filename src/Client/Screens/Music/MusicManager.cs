namespace Yorunami.Client;

/// <summary>Whether streamed music plays, which the game's own music gives way to.</summary>
public sealed class MusicManager : AbsSingleBase<MusicManager>
{
    public MusicPlayerStatus playerStatus { get; internal set; } = MusicPlayerStatus.Stop;

    /// <summary>Whose music plays in the background; 1 is the game's own.</summary>
    public int bgSoundMode => DataManage.StrToInt(Cookies.GetInstance().GetUserLocalCacheByName("MousicModel"), 1);

    public void Paused()
    {
        if (playerStatus == MusicPlayerStatus.Pause) return;
        playerStatus = MusicPlayerStatus.Pause;
        EngineEventManager.Post("music_pause_event");
    }
}
