using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A draw. Whoever asks for it tells of a refusal, once the summon has made way.</summary>
public abstract class DrawApi(string path) : ServiceAPI
{
    /// <summary>What was drawn, in its order.</summary>
    public List<UserUnitData> Units { get; private set; } = [];

    public void Request(MGacha gacha)
    {
        checkNewDay = false;
        Launch(
            TutorialViewController.isTutorial || GachaManager.IsTreat(gacha) ? ApiPaths.GACHA_REQUEST_FOR_TUTORIAL : path,
            Me, ("gachaId", gacha.id));
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS) Grant(responseModel);
        else Refuse();
    }

    protected override void SuccessCallBack(ResponseModel responseModel) => Units = responseModel.API_INFO["gachaUnit"] switch
    {
        JsonArray series => [.. series.Select(UnitOf)],
        { } one => [UnitOf(one)],
        null => [],
    };

    private static UserUnitData UnitOf(JsonNode? record)
    {
        var unit = new UserUnitData();
        unit.DecodeByPlayerUnit(record!.AsObject());
        return unit;
    }
}
