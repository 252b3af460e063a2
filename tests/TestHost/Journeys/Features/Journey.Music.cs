namespace Yorunami.TestHost;

public sealed partial class Journey
{
    public void WaitForCue(string cue) => WaitUntil(() => SoundControll.GetInstance().playingList.ContainsKey(cue), what: cue);

    /// <summary>Opens the radio from home, and agrees to streaming if the game asks.</summary>
    public MusicUI OpenMusic()
    {
        Tap("MenuBtn");
        Tap("nowPlaying");
        if (!MusicManager.GetInstance().isUseWifi) Answer("musicWifiTishi");
        return WaitFor<MusicUI>();
    }
}
