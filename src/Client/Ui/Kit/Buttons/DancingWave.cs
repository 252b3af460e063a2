namespace Yorunami.Client;

/// <summary>Lets the bars of a drawn sound wave grow and shrink one after the other.</summary>
public sealed class DancingWave : Component
{
    private const float LoopSeconds = 0.9f, Lowest = 13, Highest = 28;

    [Wired] public List<Transform> bars = [];

    protected override void OnFrame()
    {
        var beat = (float)(Clock.UnscaledTime % LoopSeconds) / LoopSeconds;
        for (var i = 0; i < bars.Count; i++)
        {
            var ownBeat = beat - (float)i / bars.Count;
            var share = (1 + float.SinPi(2 * ownBeat)) / 2;
            bars[i].Height = float.Lerp(Lowest, Highest, share);
        }
    }
}
