using System.Text.Json.Nodes;

namespace Yorunami.Client.Tests;

/// <summary>
/// The base of tests with a logged-in player whose client has all four connections open. The test itself plays the servers.
/// </summary>
public abstract class NetTest : ClientTest
{
    protected const string AccountCode = "SECRETACCOUNTCODE";

    private readonly Dictionary<int, ScriptedPeer> peers = [];

    protected NetTest()
    {
        Host.Provide<ITcpDriver>(new Driver(this));
        BuildScene();
        MessageBoxManage.GetInstance().SetEnabled(false);
        Listen(EngineEventType.SHOW_MESSAGE_BOX, box => Boxes.Add((MessageBoxData)box!));
        Cookies.GetInstance().CreateUserLocalCache(7, AccountCode);
        DataManage.GetInstance().playerData = new PlayerData { playerId = 7, name = "ソラ", verificationCode = AccountCode };
        NoReturnSendServiceAPI.isLoginSuccess = true;

        ConnectService.CreateMainConnection();
        ConnectService.CreateChatConnection();
        ConnectService.CreatePVPConnection();
        ConnectService.CreateGetServiceIpConnection();
        Host.StepFrames(2);
    }

    protected ScriptedPeer Main => peers[ServiceConfigUtil.mainServiceItem.port];
    protected ScriptedPeer Chat => peers[ServiceConfigUtil.Addresses.Chat.port];
    protected ScriptedPeer Pvp => peers[ServiceConfigUtil.Addresses.Pvp.port];
    protected ScriptedPeer Lookup => peers[ServiceConfigUtil.Addresses.ServiceIp.port];

    /// <summary>Whether all new connections are refused, as if no server ran.</summary>
    protected bool Refuses { get; set; }

    protected List<MessageBoxData> Boxes { get; } = [];

    /// <summary>
    /// The language keys of the texts in all message boxes so far. Their words are missing, as no language is loaded.
    /// </summary>
    protected IEnumerable<string> BoxTexts => Boxes.Select(box => box.msg);

    protected List<string> Diary { get; } = [];

    protected static bool IsWaitPanelUp => SceneConstant.waitPanle.Owner.IsActive;

    protected static T New<T>() where T : NoReturnSendServiceAPI, new() => SceneConstant.UIContainer.Add<T>();

    protected static GetJsonTutorialStepApi AskForScript(Action<JsonObject> then) =>
        SceneConstant.UIContainer.Ask<GetJsonTutorialStepApi>(request => request.Call()).Then(answer => then(answer.Script));

    protected static void Listen(string eventType, Action<object?> listener) =>
        EngineEventManager.GetInstance().AddEventListener(eventType, e => listener(e.eventParams));

    /// <summary>Writes these events into the diary whenever they are raised from now on.</summary>
    protected void Note(params string[] eventTypes) => Array.ForEach(eventTypes, type => Listen(type, _ => Diary.Add(type)));

    /// <summary>Runs enough frames to send requests, to take a reply, and for the wait panel to disappear.</summary>
    protected void Settle() => Host.StepFrames(10);

    protected void ServerReplies(string apiInfo)
    {
        Settle();
        Main.Reply(apiInfo);
        Settle();
    }

    private static void BuildScene()
    {
        var panel = new SceneObject("wait");
        SceneConstant.waitPanle = panel.Add<WaitPanle>();
        SceneConstant.waitPanle.bg = panel.Add<Image>();
        SceneConstant.waitPanle.fader = panel.Add<AlphaGroup>();
        SceneConstant.waitPanle.circle = new SceneObject("circle", panel);
        panel.SetActive(false);
        SceneConstant.changeSceneLoading = SceneObject.Draft("loading").Add<ChangeSceneLoading>();
        SceneConstant.changeSceneLoading.Owner.SetActive(false);
        SceneConstant.UIContainer = new SceneObject("views");
        SceneConstant.networkController = new SceneObject("network").Add<NetworkController>();
        SceneConstant.networkController.Owner.Add<TimeDelay>();
    }

    private sealed class Driver(NetTest test) : ITcpDriver
    {
        public ITcpConnection Connect(string host, int port, TimeSpan timeout) =>
            test.peers[port] = new ScriptedPeer { State = test.Refuses ? TcpState.Lost : TcpState.Open };
    }
}
