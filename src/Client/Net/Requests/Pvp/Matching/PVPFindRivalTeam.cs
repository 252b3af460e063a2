namespace Yorunami.Client;

/// <summary>
/// Tells the server that this player is ready for a match of two against two. Once their partner is too, the server looks for
/// opponents, and the event <see cref="EngineEventType.PVP_BATTLE_FIND_RIVAL_TEAM"/> brings the match.
/// </summary>
public sealed class PVPFindRivalTeam : NoReturnSendServiceAPI
{
    /// <param name="isInvite">Whether they are partners because one of them has invited the other.</param>
    public void Request(int playerId, int partnerId, int higherRank, bool isInvite, EColourBattleType colourBattleType)
    {
        needLoadingView = false;
        Launch(
            ApiPaths.PVP_FIND_TEAM_MEMBER_FREE,
            ("playerIdOne", playerId),
            ("playerIdTwo", partnerId),
            ("maxLevel", higherRank),
            ("colour", (int)colourBattleType),
            ("isInvite", isInvite ? 1 : null));
    }
}
