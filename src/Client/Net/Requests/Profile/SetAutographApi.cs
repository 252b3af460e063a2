namespace Yorunami.Client;

/// <summary>Stores the player's motto; the reply's update brings it back.</summary>
public sealed class SetAutographApi : ServiceAPI
{
    // The press that ends an edit is on its way to a button, which the wait panel would cover.
    public SetAutographApi() => needLoadingView = false;

    public void Request(string str) =>
        Launch(ApiPaths.SET_PLAYER_AUTOGRAPH, ("playerId", DataManage.Player.playerId), ("motto", str));
}
