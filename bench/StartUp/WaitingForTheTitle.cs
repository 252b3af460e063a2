namespace Yorunami.Bench;

/// <summary>
/// How long a player waits between the real program's first picture and its title screen. The time for which the logo and the
/// notice are meant to be shown doesn't count; it is the baseline.
/// </summary>
internal sealed class WaitingForTheTitle : Benchmark
{
    // How long the logo and the notice are shown, in seconds.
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
