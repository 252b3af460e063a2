namespace Yorunami.Client;

/// <summary>Claims the reward of one of today's missions. The sender arms it.</summary>
public sealed class MissionReceiveDailyAwardApi : ServiceAPI
{
    public delegate void DelegateCallBackFun();

    public DelegateCallBackFun? DelegateCallBack { get; set; }

    public void Request(int missionID) => Fill(ApiPaths.MISSION_RECEIVE_DAILY_AWARD, Me, ("mId", missionID));

    protected override void SuccessCallBack(ResponseModel responseModel) => DelegateCallBack?.Invoke();
}
