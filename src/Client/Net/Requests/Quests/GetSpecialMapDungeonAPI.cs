namespace Yorunami.Client;

/// <summary>Fetches the special stages that are open now.</summary>
public sealed class GetSpecialMapDungeonAPI : ServiceAPI
{
    public void GetSpecialMapDungeons() => Launch(ApiPaths.SPECIAL_MAP_FIND_DUNGEONS, Me);

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var dungeons = new SpecialMapDungeonsData();
        dungeons.Decode(responseModel.API_INFO);
        SpecialMapManager.GetInstance().specialMapData = dungeons;
    }
}
