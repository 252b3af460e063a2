namespace Yorunami.TestHost;

public sealed partial class Journey
{
    /// <summary>From home, agreeing to streaming if that is asked.</summary>
    public MusicUI OpenMusic()
    {
        Tap("MenuBtn");
        Tap("nowPlaying");
        if (!MusicManager.GetInstance().isUseWifi) Answer("musicWifiTishi");
        return WaitFor<MusicUI>();
    }
}
