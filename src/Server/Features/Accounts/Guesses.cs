namespace Yorunami.Server;

/// <summary>
/// Slows down the guessing of a take-over password: after a few wrong tries each further one must wait, twice as long as
/// the last. A try counts as wrong from the moment it is begun, so that many at once gain nothing.
/// </summary>
internal sealed class Guesses
{
    private const int FreeTries = 5;
    private const long FirstWait = 30_000, LongestWait = 3_600_000;

    private readonly Dictionary<string, (int Tries, long NextAt)> byCode = [];

    public void Begin(string leadCode, long now)
    {
        var (tries, nextAt) = byCode.GetValueOrDefault(leadCode);
        Refusal.Unless(now >= nextAt, ApiInfoCode.TooManyGuesses);
        var wait = ++tries < FreeTries ? 0 : Math.Min(FirstWait * Math.Pow(2, tries - FreeTries), LongestWait);
        byCode[leadCode] = (tries, now + (long)wait);
    }

    public void WasRight(string leadCode) => byCode.Remove(leadCode);
}
