namespace Yorunami.Client;

/// <summary>Receives all presents that the player has got through likes, not only those on the page in sight.</summary>
public sealed class PresentGetAllApi : BoxRequest
{
    public void Request() => Launch(ApiPaths.BOX_PRESENT_ITEM_ALL, Me);

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code is ApiInfoCode.SUCCESS or ApiInfoCode.Gone) base.APIInfoCodeCheck(responseModel);
        else RefuseWith(LanguageManager.Get("获取所有点赞奖励失败!"));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        Store.presentList = [];
        EngineEventManager.Post(EngineEventType.BOX_UPDATE_MSG_NUM);
    }
}
