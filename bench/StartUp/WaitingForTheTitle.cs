namespace Yorunami.Bench;

/// <summary>
/// From the real program's first picture to its title screen, less the time that logo and notice are meant to take.
/// The baseline is that time.
/// </summary>
internal sealed class WaitingForTheTitle : Benchmark
{
    private const double LogoAndNotice = 5.86;

    public override string Unit => "s";
    public override Limit Limit => Limit.Absolute(2);

    public override double Ours()
    {
        using var game = new InstalledGame();
        var firstPicture = game.SecondsUntil(GameFirstPicture.Shown);
        return game.SecondsUntil("StartUpSelect_new") - firstPicture - LogoAndNotice;
    }

    public override double Baseline() => LogoAndNotice;
}
