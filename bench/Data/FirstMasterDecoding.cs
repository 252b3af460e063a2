namespace Yorunami.Bench;

/// <summary>
/// The time of <see cref="MasterDecoding"/> in a process that has never decoded tables, as at the game's start.
/// </summary>
internal sealed class FirstMasterDecoding : MasterDecoding
{
    public override Limit Limit => Limit.Absolute(150);

    protected override double Time(Action work)
    {
        // Reading the packed texts isn't part of the work.
        _ = MasterTexts.ByPath;
        return Timing.Once(work);
    }
}
