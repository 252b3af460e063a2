namespace Yorunami.Client;

/// <summary>Claims the reward of one of today's missions.</summary>
public sealed class MissionReceiveDailyAwardApi : ServiceAPI
{
    public void Request(int missionID) => Launch(ApiPaths.MISSION_RECEIVE_DAILY_AWARD, Me, ("mId", missionID));

    // Only what was earned is claimed. If the server doesn't know of it, its day has ended, and the reward has been mailed.
    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.NotYetEarned) RefuseWith(LanguageManager.Get("missionRewardMailed"));
        else base.APIInfoCodeCheck(responseModel);
    }
}
