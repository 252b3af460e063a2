namespace Yorunami.Client;

public sealed class FriendApplyApi : FriendRequest
{
    public delegate void DelegateCallBackFun();

    public DelegateCallBackFun? DelegateCallBack { get; set; }

    public void Request(int respondentId) => LaunchAsPlayer(ApiPaths.FRIEND_APPLY, ("respondentId", respondentId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        DelegateCallBack?.Invoke();
        var (sent, kept) = (LanguageManager.Get("yaoqinghaoyouwanle"), LanguageManager.Get("gaiqingqiukebaocunqitian"));
        Tell($"{sent}\n\n<size=18>{kept.In(Palette.GoldDeep)}</size>");
        EngineEventManager.Post(EngineEventType.FRIEND_APPLY_FRIEND);
    }
}
