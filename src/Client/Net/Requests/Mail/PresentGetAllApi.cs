namespace Yorunami.Client;

/// <summary>Receives the presents of every page.</summary>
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
