using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A draw of the current gacha. It tells of success and refusal by events, and shows no box itself.</summary>
public abstract class DrawApi(string path) : ServiceAPI
{
    public void Request()
    {
        checkNewDay = false;
        Launch(
            TutorialViewController.isTutorial ? ApiPaths.GACHA_REQUEST_FOR_TUTORIAL : path,
            Me, ("gachaId", GachaManager.GetInstance().GetGachaId()));
    }

    protected static UserUnitData UnitOf(JsonNode? record)
    {
        var unit = new UserUnitData();
        unit.DecodeByPlayerUnit(record!.AsObject());
        return unit;
    }

    protected abstract void Announce(JsonNode drawn);

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS) SuccessCallBack(responseModel);
        else EngineEventManager.Post(EngineEventType.GACHA_RESULT_FAIL_EVENT, responseModel.code);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO["gachaUnit"] is { } drawn) Announce(drawn);
    }
}
