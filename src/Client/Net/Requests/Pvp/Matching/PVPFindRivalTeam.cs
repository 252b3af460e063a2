namespace Yorunami.Client;

/// <summary>
/// Tells the server that this player is ready for a match of two against two. Once their partner is too, the server looks for
/// opponents, and the event <see cref="EngineEventType.PVP_BATTLE_FIND_RIVAL_TEAM"/> brings the match.
/// </summary>
public sealed class PVPFindRivalTeam : NoReturnSendServiceAPI
{
    /// <param name="playerIdOne">The id of this player.</param>
    /// <param name="playerIdTwo">The id of the partner.</param>
    /// <param name="maxLevel">The higher of their two ranks.</param>
    /// <param name="isInvite">Whether they are partners because one of them has invited the other.</param>
    public void Request(int playerIdOne, int playerIdTwo, int maxLevel, bool isInvite, EColourBattleType colourBattleType)
    {
        needLoadingView = false;
        Launch(
            ApiPaths.PVP_FIND_TEAM_MEMBER_FREE,
            ("playerIdOne", playerIdOne),
            ("playerIdTwo", playerIdTwo),
            ("maxLevel", maxLevel),
            ("colour", (int)colourBattleType),
            ("isInvite", isInvite ? 1 : null));
    }
}
