namespace Yorunami.Fight;

/// <summary>
/// Plays the same fights in every style of play, at single and at double speed, and writes a table of the results.
/// </summary>
internal static class StyleTable
{
    private const int Fights = 60, Single = 0, Double = 2;

    public static void Write(HeadlessHost host, int opponent, Func<List<UserUnitData>> team)
    {
        Console.WriteLine($"{Fights} fights each     ×1: won  seconds  HP left   damage    ×2: won  seconds  HP left   damage");
        foreach (var style in Enum.GetValues<PlayStyle>())
        {
            Console.WriteLine($"{style,-15}{ResultsOf(style, Single)}{ResultsOf(style, Double)}");
        }

        string ResultsOf(PlayStyle style, int speed)
        {
            var trial = StyleTrial.Of(host, style, speed, Fights, opponent, team);
            return $"{trial.Wins,12} {trial.Seconds,8:0} {trial.HpLeft,6:0} % {trial.RaidDamage,8:0}";
        }
    }
}
