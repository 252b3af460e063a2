namespace Yorunami.Client;

/// <summary>
/// Keeps one blow on many from becoming one loud noise: the same cue starts 50 ms apart, at most four times in a row,
/// however fast the battle runs.
/// </summary>
public sealed class EffectSounds : AbsSingleBase<EffectSounds>
{
    public const float Spacing = 0.05f;

    private const float Pause = 0.3f;
    private const int MostInARow = 4;

    private readonly Dictionary<string, (double Time, int InARow)> lastStarts = [];

    public void Play(string? cue)
    {
        if (string.IsNullOrEmpty(cue)) return;
        var (time, inARow) = lastStarts.GetValueOrDefault(cue, (double.NegativeInfinity, 0));
        var since = Clock.RealTime - time;
        if (since > Pause) inARow = 0;

        // Frames don't fall on the very millisecond.
        if (since < Spacing / 2 || inARow == MostInARow) return;
        lastStarts[cue] = (Clock.RealTime, inARow + 1);
        SoundControll.GetInstance().CreateSound(cue);
    }
}
