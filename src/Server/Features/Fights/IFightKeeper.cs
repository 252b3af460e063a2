namespace Yorunami.Server;

/// <summary>A feature whose fights are paid for at their start and settled by the client's report.</summary>
internal interface IFightKeeper
{
    /// <summary>
    /// Ends the player's open fight, and gives back all that it has cost. Returns what the player has to be told of it, or null
    /// if no fight was open.
    /// </summary>
    EndedFight? CallOff(Player player);
}
