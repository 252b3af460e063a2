namespace Yorunami.Client;

/// <summary>Changes the player's motto. The reply's update block has the new one.</summary>
public sealed class SetAutographApi : ServiceAPI
{
    // No wait panel is shown. The press that ends the editing may also be meant for a button, which the panel would cover.
    public SetAutographApi() => needLoadingView = false;

    /// <summary>The newest of these requests that has no reply yet, or null.</summary>
    public static SetAutographApi? UnderWay => SceneConstant.networkController.Owner.GetAll<SetAutographApi>().LastOrDefault();

    public string Motto { get; private set; } = "";

    public void Request(string str)
    {
        Motto = str;
        Launch(ApiPaths.SET_PLAYER_AUTOGRAPH, ("playerId", DataManage.Player.playerId), ("motto", str));
    }
}
