/*
 * Sends the mission's id and, on success, passes the reply's novelAchieveList to missionData.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Claims the reward of an achievement.</summary>
public sealed class MissionReceiveAwardApi : ServiceAPI
{
    public void Request(int missionID) => Launch(ApiPaths.MISSION_RECEIVE_AWARD, Me, ("mId", missionID));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        // Without an array here, missionData is left as it is.
        if (responseModel.API_INFO["novelAchieveList"] is JsonArray opened)
            DataManage.GetInstance().missionData.readNewMidList(opened);
    }
}
