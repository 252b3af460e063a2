namespace Yorunami.Client;

/// <summary>
/// Gives access to the objects that live for the whole run. The boot object sets them, and everybody else only reads them.
/// </summary>
public static class SceneConstant
{
    private static readonly PerHost<Objects> Own = new(() => new Objects());

    public static ref GameCoroutine routineHost => ref Own.Value.routineHost;
    public static ref SceneController sceneController => ref Own.Value.sceneController;
    public static ref NetworkController networkController => ref Own.Value.networkController;
    public static ref BackKeyController backKeyController => ref Own.Value.backKeyController;
    public static ref Canvas canvas => ref Own.Value.canvas;

    /// <summary>The parent of all views.</summary>
    public static ref SceneObject UIContainer => ref Own.Value.UIContainer;

    /// <summary>The root of the developers' panel.</summary>
    public static ref SceneObject debuger => ref Own.Value.debuger;

    public static ref WaitPanle waitPanle => ref Own.Value.waitPanle;
    public static ref ChangePageLoadingPanle changePageLoading => ref Own.Value.changePageLoading;
    public static ref ChangeSceneLoading changeSceneLoading => ref Own.Value.changeSceneLoading;
    public static ref TimeDelay timeDelay => ref Own.Value.timeDelay;

    /// <summary>The parent of dialogs that lie above everything else.</summary>
    public static ref SceneObject systemDlgCont => ref Own.Value.systemDlgCont;

    private sealed class Objects
    {
        public GameCoroutine routineHost = null!;
        public SceneController sceneController = null!;
        public NetworkController networkController = null!;
        public BackKeyController backKeyController = null!;
        public Canvas canvas = null!;
        public SceneObject UIContainer = null!;
        public SceneObject debuger = null!;
        public WaitPanle waitPanle = null!;
        public ChangePageLoadingPanle changePageLoading = null!;
        public ChangeSceneLoading changeSceneLoading = null!;
        public TimeDelay timeDelay = null!;
        public SceneObject systemDlgCont = null!;
    }
}
