/*
 * Sends a friend request, then tells the player whether it is waiting or has made both players
 * friends at once.
 */
namespace Yorunami.Client;

public sealed class FriendApplyApi : FriendRequest
{
    /// <summary>
    /// Kept until the reply comes, because Outcome looks this player up among the friends. The
    /// lookup gives the right text only if the friend list already has the reply's change.
    /// </summary>
    private int respondent;

    public void Request(int respondentId)
    {
        respondent = respondentId;
        LaunchAsPlayer(ApiPaths.FRIEND_APPLY, ("respondentId", respondentId));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        Tell(Outcome());
        EngineEventManager.Post(EngineEventType.FRIEND_APPLY_FRIEND);
    }

    private string Outcome()
    {
        // If the other player has sent a request too, both are friends at once.
        var isFriendNow = FriendManager.Instance.getFriendById(respondent) is not null;
        if (isFriendNow) return LanguageManager.Get("jieshoulehaoyoushenqing");

        var sent = LanguageManager.Get("yaoqinghaoyouwanle");
        var howLongKept = LanguageManager.Get("gaiqingqiukebaocunqitian");
        return $"{sent}\n\n<size=18>{howLongKept.In(Palette.GoldDeep)}</size>";
    }
}
