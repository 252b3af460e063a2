/*
 * Keeps the fetched team in PVPUIManager and hands the player's details to listeners of an event.
 */
namespace Yorunami.Client;

/// <summary>Fetches another player's PVP team and how they did in live matches.</summary>
public sealed class PVPShowFriendTeamDataApi : ServiceAPI
{
    public void Request(int playerId) => Launch(ApiPaths.PVP_REQUEST_FRIEND_TEAM_MSG, ("playerId", playerId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        // Stays null if the reply has no team, which clears the team of the player viewed before.
        UserUnitTeamData? team = null;
        if (responseModel.API_INFO.Object("unitTeam") is { } sent)
        {
            team = new UserUnitTeamData();
            team.SetTeamData(sent);
        }

        // Stored before the event, so that listeners already find it.
        PVPUIManager.GetInstance().friendTeamData = team;
        var detail = responseModel.API_INFO.Object("playerPvpDetail");
        EngineEventManager.Post(EngineEventType.PVP_SHOW_FRIEND_TEAM_DATA, detail is null ? null : PVPUserData.Of(detail));
    }
}
