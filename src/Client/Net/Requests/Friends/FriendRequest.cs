using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>If a request changes the lists of friends, the reply's update block brings the change.</summary>
public abstract class FriendRequest : ServiceAPI
{
    /// <summary>
    /// For a request about an application to become friends: the reply's code if the application no longer exists, and the
    /// event that lets the screens draw their list of applications again. Null for all other requests.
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

        // The screens draw the list that they have. When the new lists come, they draw it once more.
        EngineEventManager.Post(listEvent);
    }
}
