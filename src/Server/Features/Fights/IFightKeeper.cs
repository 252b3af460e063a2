namespace Yorunami.Server;

/// <summary>A feature whose fights are paid for at their start and settled by the client's report.</summary>
internal interface IFightKeeper
{
    /// <summary>Ends the open fight, and gives back all that it has cost.</summary>
    /// <returns>None if there is no open one.</returns>
    EndedFight? CallOff(Player player);
}
