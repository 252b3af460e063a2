namespace Yorunami.Client;

/// <summary>
/// Keeps one blow on many from becoming one loud noise: the same cue starts 50 ms apart, at most four times in a row. Where
/// a fast battle brings the blows closer together, they sound as one.
/// </summary>
public sealed class EffectSounds : AbsSingleBase<EffectSounds>
{
    private const float Pause = 0.3f;
    private const int MostInARow = 4;

    private readonly Dictionary<string, (double Time, int InARow)> lastStarts = [];

    public void Play(string? cue)
    {
        if (string.IsNullOrEmpty(cue)) return;
        var (time, inARow) = lastStarts.GetValueOrDefault(cue, (double.NegativeInfinity, 0));
        var since = Clock.RealTime - time;
        if (since > Pause) inARow = 0;

        if (since < SoundControllLocal.Moment || inARow == MostInARow) return;
        lastStarts[cue] = (Clock.RealTime, inARow + 1);
        SoundControll.GetInstance().CreateSound(cue);
    }
}
