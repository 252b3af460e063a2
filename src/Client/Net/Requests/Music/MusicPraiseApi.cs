/*
 * Likes a track for the player by sending its id and details, and after success passes +1 for that
 * id to musicData.
 */
namespace Yorunami.Client;

public sealed class MusicPraiseApi : ServiceAPI
{
    /// <summary>
    /// SuccessCallBack takes the id from here, not from the reply, so another Request on the same
    /// instance would replace it.
    /// </summary>
    private string musicID = "";

    public void Request(
        string musicId, string coverImg, string name, string author, int duration, string url, string countryType,
        string styleType, string trackViewUrl)
    {
        musicID = musicId;
        Launch(ApiPaths.MUSIC_PRAISE,
            Me, ("musicId", musicId), ("coverImg", coverImg), ("name", name), ("author", author),
            ("duration", duration), ("url", url), ("countryType", countryType), ("styleType", styleType),
            ("trackViewUrl", trackViewUrl));
    }

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        DataManage.GetInstance().musicData.addLocalListPraise(musicID, addNum: 1);
}
