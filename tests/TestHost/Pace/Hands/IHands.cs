using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Carries out what a <see cref="SimulatedPlayer"/> has decided. Throws if the game refuses it.</summary>
internal interface IHands
{
    int PlayerId { get; }

    /// <summary>
    /// Registers the player. Hands that play through the client also finish the tutorial, by following the guide's finger.
    /// </summary>
    void Register(string name);

    /// <summary>Ends the program, and starts it again at this time.</summary>
    void ComeBack(DateTimeOffset time);

    /// <summary>Takes the day's login bonuses.</summary>
    void StampTheCards();

    void Wait(TimeSpan time);

    void Do(Wish wish);

    /// <summary>Fights a quest in automatic mode, and without revival.</summary>
    /// <returns>Whether the quest was won.</returns>
    bool Fight(Quest quest);

    /// <summary>Fights a raid boss in automatic mode, and without revival.</summary>
    void Fight(Boss boss);

    void FightInTheArena();
}
