namespace Yorunami.Client;

/// <summary>Lets the bars of the signal dance, each a third of a beat after the one before.</summary>
public sealed class DancingWave : Component
{
    private const float LoopSeconds = 0.9f, Lowest = 13, Highest = 28;

    [Wired] public List<Transform> bars = [];

    protected override void OnFrame()
    {
        var beat = (float)(Clock.UnscaledTime % LoopSeconds) / LoopSeconds;
        for (var i = 0; i < bars.Count; i++)
            bars[i].Height = float.Lerp(Lowest, Highest, (1 + float.SinPi(2 * (beat - (float)i / bars.Count))) / 2);
    }
}
