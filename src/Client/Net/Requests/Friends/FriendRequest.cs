using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A request about friends. The lists change through its reply's update block alone.</summary>
public abstract class FriendRequest : ServiceAPI
{
    /// <summary>The code for an application that is no longer there, and the event of the list that still shows it.</summary>
    protected virtual (string Code, string ListEvent)? Outdated => null;

    protected void LaunchAsPlayer(string path, params ReadOnlySpan<(string Key, JsonNode? Value)> parameters) =>
        Launch(path, [("playerId", DataManage.Player.playerId), .. parameters]);

    /// <summary>A reply that comes after its screen has gone shows nothing over the next.</summary>
    protected void Tell(string text, Action? then = null)
    {
        if (IsAskerSeen) MessageBoxManage.ShowOneBtnPopup(text, then);
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (Outdated is var (code, listEvent) && responseModel.code == code)
            Tell(LanguageManager.Get("chaozuowuxiao"), () => FetchAgain(listEvent));
        else if (responseModel.code == ApiInfoCode.SUCCESS || IsAskerSeen)
            base.APIInfoCodeCheck(responseModel);
    }

    private static void FetchAgain(string listEvent)
    {
        Log.Warning("the application was gone", listEvent);
        FriendManager.Instance.Send_RequestFriendListApplyListReceiveApplyList();
        EngineEventManager.Post(listEvent);
    }
}
