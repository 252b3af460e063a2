namespace Yorunami.Bench;

/// <summary>The same in a process that has never done it, as at the game's start.</summary>
internal sealed class FirstMasterDecoding : MasterDecoding
{
    public override Limit Limit => Limit.Absolute(150);

    protected override double Time(Action work)
    {
        _ = MasterTexts.ByPath;
        return Timing.Once(work);
    }
}
