namespace Yorunami.Client;

/// <summary>A row of bars that dance to the beat of the music, and rest while none is heard.</summary>
public sealed class MusicMeter : Component
{
    private const float UsualTempo = 100;

    [Wired] public List<Transform> bars = [];
    public float lowest = 6, highest = 26;

    protected override void OnFrame()
    {
        var radio = MusicManager.GetInstance();
        var music = radio.OnAir is null ? SoundControll.GetInstance().Music : radio.webViewObject?.Source;
        var beat = (music?.Time ?? 0) * (StudioMusic.Playing?.BeatsPerMinute ?? UsualTempo) / 60;
        var kick = music is { Volume: > 0 } ? 1 - beat % 1 * 0.45f : 0;
        for (var i = 0; i < bars.Count; i++)
        {
            var band = (1 + MathF.Sin(beat * (2.1f + i * 7 % 5 * 0.6f) + i * 2.4f)) / 2;
            bars[i].Height = float.Lerp(lowest, highest, band * kick);
        }
    }
}
