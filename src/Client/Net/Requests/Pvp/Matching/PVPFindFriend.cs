namespace Yorunami.Client;

/// <summary>
/// Has the server look for a partner for a match of two against two. The event
/// <see cref="EngineEventType.PVP_BATTLE_FIND_FRIEND"/> tells who it is.
/// </summary>
public sealed class PVPFindFriend : ServiceAPI
{
    /// <param name="pbm">The player's team as JSON text, which the other clients of the match get.</param>
    public void Request(int playerId, int level, string pbm, EColourBattleType colourBattleType) => Launch(
        ApiPaths.PVP_FIND_FRIEND, ("playerId", playerId), ("level", level), ("colour", (int)colourBattleType), ("pbm", pbm));
}
