namespace Yorunami.Client;

public sealed class FriendApplyApi : FriendRequest
{
    private int respondent;

    public void Request(int respondentId)
    {
        respondent = respondentId;
        LaunchAsPlayer(ApiPaths.FRIEND_APPLY, ("respondentId", respondentId));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        Tell(Outcome());
        EngineEventManager.Post(EngineEventType.FRIEND_APPLY_FRIEND);
    }

    // Two who ask each other are friends at once.
    private string Outcome()
    {
        if (FriendManager.Instance.getFriendById(respondent) is not null) return LanguageManager.Get("jieshoulehaoyoushenqing");
        var (sent, kept) = (LanguageManager.Get("yaoqinghaoyouwanle"), LanguageManager.Get("gaiqingqiukebaocunqitian"));
        return $"{sent}\n\n<size=18>{kept.In(Palette.GoldDeep)}</size>";
    }
}
