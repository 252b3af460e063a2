namespace Yorunami.Client;

/// <summary>A row of bars that move with the beat of the music. Without music they stand still.</summary>
public sealed class MusicMeter : Component
{
    private const float UsualBeatsPerMinute = 100;

    [Wired] public List<Transform> bars = [];

    public float lowest = 6, highest = 26;

    protected override void OnFrame()
    {
        var radio = MusicManager.GetInstance();
        var radioPlayer = radio.webViewObject;
        var music = radio.OnAir is null ? SoundControll.GetInstance().Music : radioPlayer?.Source;
        var tempo = StudioMusic.Playing?.BeatsPerMinute ?? UsualBeatsPerMinute;
        var beat = (music?.Time ?? 0) * tempo / 60;

        // All bars jump up on each beat, and then sink.
        var kick = music is { Volume: > 0 } ? 1 - beat % 1 * 0.45f : 0;
        for (var i = 0; i < bars.Count; i++)
        {
            // Besides, each bar swings at its own speed. The factors only keep neighbouring bars from moving alike.
            var band = (1 + MathF.Sin(beat * (2.1f + i * 7 % 5 * 0.6f) + i * 2.4f)) / 2;
            bars[i].Height = float.Lerp(lowest, highest, band * kick);
        }
    }
}
