namespace Yorunami.Client;

/// <summary>
/// Has the server look for a partner for a match of two against two. The event
/// <see cref="EngineEventType.PVP_BATTLE_FIND_FRIEND"/> tells who it is.
/// </summary>
public sealed class PVPFindFriend : ServiceAPI
{
    public void Request(int playerId, int level, string teamText, EColourBattleType colourBattleType) => Launch(
        ApiPaths.PVP_FIND_FRIEND, ("playerId", playerId), ("level", level), ("colour", (int)colourBattleType), ("pbm", teamText));
}
