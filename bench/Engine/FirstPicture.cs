namespace Yorunami.Bench;

/// <summary>
/// The time from the start of the process until a window shows packed pictures and Japanese text. The baseline is an empty
/// window.
/// </summary>
internal sealed class FirstPicture : Benchmark
{
    public override string Unit => "s";
    public override Limit Limit => Limit.Absolute(0.8);
    public override int Rounds => 5;

    public override double Ours()
    {
        using var host = Windows.OpenHost();
        FullestFrame.OpenPage();
        while (Scenes.Current is null) host.Step();
        host.Step();
        return Timing.SecondsSinceProcessStart();
    }

    public override double Baseline()
    {
        Windows.OpenBare();
        Windows.BareFrame();
        return Timing.SecondsSinceProcessStart();
    }
}
