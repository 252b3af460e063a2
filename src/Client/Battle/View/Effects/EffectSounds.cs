namespace Yorunami.Client;

/// <summary>
/// Plays the sounds of effects, so that a blow on many units doesn't become one loud noise. The same sound starts at most four
/// times in a row, and starts that would lie too close together count as one.
/// </summary>
public sealed class EffectSounds : AbsSingleBase<EffectSounds>
{
    private const float SecondsUntilNewRow = 0.3f;
    private const int MostInARow = 4;

    private readonly Dictionary<string, (double Time, int InARow)> lastStarts = [];

    public void Play(string? cue)
    {
        if (string.IsNullOrEmpty(cue)) return;
        var (time, inARow) = lastStarts.GetValueOrDefault(cue, (double.NegativeInfinity, 0));
        var since = Clock.RealTime - time;
        if (since > SecondsUntilNewRow) inARow = 0;

        if (since < SoundControllLocal.JustBegunSeconds || inARow == MostInARow) return;
        lastStarts[cue] = (Clock.RealTime, inARow + 1);
        SoundControll.GetInstance().CreateSound(cue);
    }
}
