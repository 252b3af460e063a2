namespace Yorunami.Engine;

/// <summary>For whoever moves to the music.</summary>
public static class SoundMeter
{
    /// <summary>How high all that isn't speech swings at this moment, from 0 to 1. Without a sound device it rests at 0.</summary>
    public static float Level => Host.Service<SoundOutput>().Level;
}
