namespace Yorunami.Server;

/// <summary>
/// Lets the townspeople say each of their lines when its time has come. Talk needs somebody who hears it, so it is kept in memory
/// and never caught up on. It has a random generator of its own, so that it doesn't change how chance falls in the rules.
/// </summary>
internal sealed class TalkClock(ServerSettings settings, Transactions transactions, Dice dice, GameClock clock) : Feature
{
    private readonly PriorityQueue<Action, long> waiting = new();
    private readonly Random random = settings.Seed is { } seed ? new Random(seed) : new Random();

    public int Between(int least, int most) => random.Next(least, most + 1);

    /// <summary>Runs a step after some seconds, in a transaction of its own.</summary>
    public void In(int seconds, Action step) => waiting.Enqueue(step, clock.Steady + seconds * 1000L);

    public override void OnTick()
    {
        while (waiting.TryPeek(out _, out var due) && due <= clock.Steady)
        {
            var common = dice.Random;
            dice.Random = random;
            transactions.Try(clock.Now, "Talking", waiting.Dequeue());
            dice.Random = common;
        }
    }
}
