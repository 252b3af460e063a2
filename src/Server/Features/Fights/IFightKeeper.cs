namespace Yorunami.Server;

/// <summary>A feature whose fights are paid for at their start and settled by the client's report.</summary>
internal interface IFightKeeper
{
    /// <summary>Ends the player's open fight, and gives back all that it has cost.</summary>
    /// <returns>What has become of the fight, or null if none was open.</returns>
    EndedFight? CallOff(Player player);
}
