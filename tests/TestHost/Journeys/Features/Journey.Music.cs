namespace Yorunami.TestHost;

public sealed partial class Journey
{
    public void WaitForCue(string cue) => WaitUntil(() => SoundControll.GetInstance().playingList.ContainsKey(cue), what: cue);

    /// <summary>From home, agreeing to streaming if that is asked.</summary>
    public MusicUI OpenMusic()
    {
        Tap("MenuBtn");
        Tap("nowPlaying");
        if (!MusicManager.GetInstance().isUseWifi) Answer("musicWifiTishi");
        return WaitFor<MusicUI>();
    }
}
