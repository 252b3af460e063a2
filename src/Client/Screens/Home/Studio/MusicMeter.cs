namespace Yorunami.Client;

/// <summary>A row of bars that dance while music is heard, and rest while it is off.</summary>
public sealed class MusicMeter : Component
{
    private const float BeatsPerSecond = 1.6f;

    [Wired] public List<Transform> bars = [];
    public float lowest = 6, highest = 26;

    protected override void OnFrame()
    {
        var sound = SoundControll.GetInstance();
        var isHeard = sound.IsSoundOn && sound.ChosenVolume(SoundType.BGM) > 0;
        var beat = Clock.UnscaledTime * BeatsPerSecond;
        var kick = 1 - (float)(beat % 1) * 0.45f;
        for (var i = 0; i < bars.Count; i++)
        {
            var band = (1 + (float)Math.Sin(beat * (2.1 + i * 7 % 5 * 0.6) + i * 2.4)) / 2;
            bars[i].Height = float.Lerp(lowest, highest, isHeard ? band * kick : 0);
        }
    }
}
