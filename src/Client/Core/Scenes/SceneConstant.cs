namespace Yorunami.Client;

/// <summary>
/// The objects that live for the whole run. The boot object fills this directory; everybody else only reads it.
/// </summary>
public static class SceneConstant
{
    public static GameCoroutine routineHost { get; set; } = null!;
    public static SceneController sceneController { get; set; } = null!;
    public static NetworkController networkController { get; set; } = null!;
    public static BackKeyController backKeyController { get; set; } = null!;
    public static Canvas canvas { get; set; } = null!;

    /// <summary>The parent of all views.</summary>
    public static SceneObject UIContainer { get; set; } = null!;

    /// <summary>The root of the developers' panel.</summary>
    public static SceneObject debuger { get; set; } = null!;

    public static WaitPanle waitPanle { get; set; } = null!;
    public static ChangePageLoadingPanle changePageLoading { get; set; } = null!;
    public static ChangeSceneLoading changeSceneLoading { get; set; } = null!;
    public static TimeDelay timeDelay { get; set; } = null!;

    /// <summary>The parent of dialogs that lie above everything else.</summary>
    public static SceneObject systemDlgCont { get; set; } = null!;
}
