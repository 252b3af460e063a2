using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Fetches the scripted first battle.</summary>
public sealed class GetJsonTutorialStepApi : ServiceAPI
{
    public Action<JsonObject>? callBack { get; set; }

    public void Call(Action<JsonObject> back)
    {
        callBack = back;
        Launch(ApiPaths.GET_TUTORIAL_JSON);
    }

    protected override void SuccessCallBack(ResponseModel responseModel) => callBack?.Invoke(responseModel.API_INFO);
}
