using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// Shows no message if it is refused: the asker does that, once the animation of the summoning is out of the way.
/// </summary>
public abstract class DrawApi(string path) : ServiceAPI
{
    public List<UserUnitData> Units { get; private set; } = [];

    public void Request(MGacha gacha)
    {
        checkNewDay = false;
        var isFree = TutorialViewController.isTutorial || GachaManager.IsFreeDraw(gacha);
        Launch(isFree ? ApiPaths.GACHA_REQUEST_FOR_TUTORIAL : path, Me, ("gachaId", gacha.id));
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
