namespace Yorunami.Client;

/// <summary>Changes the player's motto. The reply's update block has the new one.</summary>
public sealed class SetAutographApi : ServiceAPI
{
    // No wait panel is shown. The press that ends the editing may also be meant for a button, which the panel would cover.
    public SetAutographApi() => needLoadingView = false;

    public void Request(string str) =>
        Launch(ApiPaths.SET_PLAYER_AUTOGRAPH, ("playerId", DataManage.Player.playerId), ("motto", str));
}
