namespace Yorunami.Bench;

/// <summary>
/// The time from the start of the real program until its window shows something. The baseline is an empty window.
/// </summary>
internal sealed class GameFirstPicture : Benchmark
{
    /// <summary>What the program writes into its log at that moment.</summary>
    public const string Shown = "The first picture is shown";

    public override string Unit => "s";
    public override Limit Limit => Limit.Absolute(1);

    public override double Ours()
    {
        using var game = new InstalledGame();
        return game.SecondsUntil(Shown);
    }

    public override double Baseline() => new FirstPicture().Baseline();
}
