using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>If a request changes the lists of friends, the reply's update block brings the change.</summary>
public abstract class FriendRequest : ServiceAPI
{
    /// <summary>
    /// For a request about an invitation to become friends: the reply's code if the invitation no longer exists, and the event
    /// that lets the screens update their list of invitations. Null for all other requests.
    /// </summary>
    protected virtual (string Code, string ListEvent)? Outdated => null;

    protected void LaunchAsPlayer(string path, params ReadOnlySpan<(string Key, JsonNode? Value)> parameters) =>
        Launch(path, [("playerId", DataManage.Player.playerId), .. parameters]);

    protected void Tell(string text)
    {
        if (IsAskerSeen) MessageBoxManage.ShowOneBtnPopup(text);
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        var isRefused = responseModel.code != ApiInfoCode.SUCCESS;
        if (isRefused && !IsAskerSeen) return; // A player who has left the screen gets no message, and no step follows.

        if (Outdated is { } outdated && responseModel.code == outdated.Code)
            MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("chaozuowuxiao"), () => FetchAgain(outdated.ListEvent));
        else
            base.APIInfoCodeCheck(responseModel);
    }

    private static void FetchAgain(string listEvent)
    {
        Log.Warning("the application was gone", listEvent);
        FriendManager.Instance.Send_RequestFriendListApplyListReceiveApplyList();

        // The new lists haven't come yet. When they come, the event is posted again.
        EngineEventManager.Post(listEvent);
    }
}
