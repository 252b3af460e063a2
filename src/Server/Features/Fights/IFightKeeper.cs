namespace Yorunami.Server;

/// <summary>A feature whose fights are paid for at their start and settled by the client's report.</summary>
internal interface IFightKeeper
{
    bool HasOpenFight(Player player);

    /// <summary>Ends the open fight, and gives back all that it has cost.</summary>
    EndedFight CallOff(Player player);

    /// <summary>Ends the open fight, which is lost.</summary>
    EndedFight Forfeit(Player player);
}
