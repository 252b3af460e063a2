/*
 * Fetches the special map's dungeons and decodes them into a new object, which replaces the one in
 * SpecialMapManager as a whole.
 */
namespace Yorunami.Client;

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
