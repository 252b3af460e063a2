namespace Yorunami.Client;

/// <summary>Whether streamed music plays, which the game's own music gives way to.</summary>
public sealed class MusicManager : AbsSingleBase<MusicManager>
{
    private const string ModeNode = "MousicModel";

    public MusicPlayerStatus playerStatus { get; internal set; } = MusicPlayerStatus.Stop;

    /// <summary>What the player wants to hear in battle: 1 the game's music, 2 streamed music.</summary>
    public int bgSoundMode
    {
        get => int.TryParse(Cookies.GetInstance().GetUserLocalCacheByName(ModeNode), out var mode) ? mode : 1;
        set => Cookies.GetInstance().WriteInData(ModeNode, $"{value}");
    }

    /// <summary>This client streams nothing, so there is nothing to agree to.</summary>
    public void CheckUseWifi(Action ok, Action? cancel) => ok();

    public void Paused()
    {
        if (playerStatus == MusicPlayerStatus.Pause) return;
        playerStatus = MusicPlayerStatus.Pause;
        EngineEventManager.Post("music_pause_event");
    }
}
