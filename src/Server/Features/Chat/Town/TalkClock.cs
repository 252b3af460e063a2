namespace Yorunami.Server;

/// <summary>
/// What the townspeople are about to say. Talk needs somebody who hears it, so it is kept in memory and never caught up on;
/// and it has a generator of its own, so that it changes nobody's luck.
/// </summary>
internal sealed class TalkClock(ServerSettings settings, Transactions transactions, Dice dice, GameClock clock) : Feature
{
    private readonly PriorityQueue<Action, long> waiting = new();
    private readonly Random random = settings.Seed is { } seed ? new Random(seed) : new Random();

    /// <summary>Both ends included.</summary>
    public int Between(int least, int most) => random.Next(least, most + 1);

    /// <summary>The step runs in a transaction of its own; a refusal drops it.</summary>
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
