namespace Yorunami.Client;

public sealed class MissionReceiveDailyAwardApi : ServiceAPI
{
    public void Request(int missionID) => Launch(ApiPaths.MISSION_RECEIVE_DAILY_AWARD, Me, ("mId", missionID));

    // Only rewards that were earned can be claimed. If the server still says that this one wasn't, its day has ended meanwhile,
    // and the reward was sent by mail.
    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.NotYetEarned) RefuseWith(LanguageManager.Get("missionRewardMailed"));
        else base.APIInfoCodeCheck(responseModel);
    }
}
