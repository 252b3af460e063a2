namespace Yorunami.Server;

/// <summary>
/// Slows down those who guess a password or an SNS id. After a few wrong tries, the next one has to wait, and each time twice
/// as long as before.
/// </summary>
internal sealed class Guesses(GameClock clock)
{
    private const int FreeTries = 5;

    // In milliseconds. Wrong tries are forgotten when there has been none for the length of Memory.
    private const long FirstWait = 30_000, LongestWait = 3_600_000, Memory = 24 * 3_600_000;

    // The subject is what is guessed at: a take-over code's password, or any SNS id.
    private readonly Dictionary<string, (int Tries, long NextAt)> bySubject = [];

    public void WasRight(string subject) => bySubject.Remove(subject);

    public void RefuseWhileTooEarly(string subject) =>
        Refusal.Unless(clock.Steady >= bySubject.GetValueOrDefault(subject).NextAt, ApiInfoCode.TooManyGuesses);

    public void CountWrong(string subject)
    {
        var (tries, nextAt) = bySubject.GetValueOrDefault(subject);
        tries = clock.Steady - nextAt < Memory ? tries + 1 : 1;
        bySubject[subject] = (tries, clock.Steady + WaitAfter(tries));
    }

    private static long WaitAfter(int tries)
    {
        if (tries < FreeTries) return 0;

        var doublings = tries - FreeTries;
        return (long)Math.Min(FirstWait * Math.Pow(2, doublings), LongestWait);
    }
}
