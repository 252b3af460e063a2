using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Carries out what a <see cref="SimulatedPlayer"/> has decided. Whatever the game refuses is thrown.</summary>
internal interface IHands
{
    int PlayerId { get; }

    /// <summary>Hands that have a guide's finger to follow are through the tutorial afterwards.</summary>
    void Register(string name);

    /// <summary>Ends the program, and starts it again at that time.</summary>
    void ComeBack(DateTimeOffset time);

    /// <summary>The day's login bonuses.</summary>
    void StampTheCards();

    void Wait(TimeSpan time);

    void Do(Wish wish);

    /// <summary>In automatic mode, and without revival.</summary>
    /// <returns>Whether it was won.</returns>
    bool Fight(Quest quest);

    /// <summary>The same against a raid boss.</summary>
    void Fight(Boss boss);

    void FightInTheArena();
}
