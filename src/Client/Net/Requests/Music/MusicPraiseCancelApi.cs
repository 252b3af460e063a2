/*
 * Takes back the player's like of a track, and after success passes -1 for the remembered id to
 * musicData.
 */
namespace Yorunami.Client;

public sealed class MusicPraiseCancelApi : ServiceAPI
{
    private string musicID = "";

    public void Request(string musicId)
    {
        musicID = musicId;
        Launch(ApiPaths.MUSIC_PRAISE_CANAEL, Me, ("musicId", musicId));
    }

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        DataManage.GetInstance().musicData.addLocalListPraise(musicID, addNum: -1);
}
