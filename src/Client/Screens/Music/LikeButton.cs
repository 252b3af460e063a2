/*
 * Shows and changes whether the player likes a track. Toggle and Send leave the hearts as they
 * are: the like is noted in a callback of the request, and Show has to run again afterwards.
 */
namespace Yorunami.Client;

internal static class LikeButton
{
    private static MusicData Store => DataManage.GetInstance().musicData;

    public static void Show(MusicItem track, Image red, Image gray, Counter count)
    {
        red.Owner.SetActive(Store.isPrised(track));
        gray.Owner.SetActive(!Store.isPrised(track));
        count.Show(Store.getPraiseNum(track.trackId));
    }

    public static void Toggle(MusicItem track) => Send(track, likes: !Store.isPrised(track));

    public static ServiceAPI Send(MusicItem track, bool likes)
    {
        if (likes) UiSound.Play("like");
        else UiSound.Cancel();
        return MusicManager.GetInstance().SetLiked(track, likes);
    }
}
