using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Fetches the script of the tutorial's first battle.</summary>
public sealed class GetJsonTutorialStepApi : ServiceAPI
{
    public JsonObject Script { get; private set; } = [];

    public void Call() => Launch(ApiPaths.GET_TUTORIAL_JSON);

    protected override void SuccessCallBack(ResponseModel responseModel) => Script = responseModel.API_INFO;
}
