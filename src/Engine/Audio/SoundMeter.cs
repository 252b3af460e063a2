namespace Yorunami.Engine;

/// <summary>For figures and screens that move to the music.</summary>
public static class SoundMeter
{
    /// <summary>
    /// How loud all sounds except speech are at this moment, from 0 to 1. Without a sound device it stays at 0.
    /// </summary>
    public static float Level => Host.Service<SoundOutput>().Level;
}
