namespace Yorunami.Client;

/// <summary>This half of a pair is ready; once both are, "pvp_battle_find_team" brings the match.</summary>
public sealed class PVPFindRivalTeam : NoReturnSendServiceAPI
{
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
