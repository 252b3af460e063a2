namespace Yorunami.Client;

/// <summary>Plays the story's scenes for everybody else. Its object sleeps while none plays.</summary>
public sealed class NovraManager : Component
{
    private const float SleepAfterSeconds = 1, SoundFadeSeconds = 0.5f;

    private static readonly PerHost<NovraManager?> Woken = new();

    public NovelPlayer? engine;

    /// <summary>The game's own canvas, which takes no touches while a scene plays.</summary>
    public Canvas raycaster = null!;

    public SceneObject GraphicManager = null!;

    private Action? callBack;

    /// <summary>None until the start-up has woken it.</summary>
    public static NovraManager Instance => Woken.Value!;

    public NovelPlayer Engine =>
        engine ??= Scenes.Roots.Select(root => root.GetInTree<NovelPlayer>()).First(found => found != null)!;

    public string scenarioLabel { get; private set; } = NovraNames.Start;

    public bool IsPlaying => !Engine.IsEnded;

    /// <summary>Plays the scene, if there is one and anybody to show it; then, or else at once, goes on.</summary>
    public static void PlayThen(string? label, Action next)
    {
        if (string.IsNullOrWhiteSpace(label) || Woken.Value == null) next();
        else Woken.Value.start(label, next);
    }

    /// <summary>Plays a scene in the place of any other, whose callback is then dropped.</summary>
    /// <param name="onEnd">Runs when the scene has been read or skipped, with touches back on.</param>
    public void start(string label, Action? onEnd = null)
    {
        Log.Warning("novra::" + label);
        GraphicManager.SetActive(true);
        (callBack, scenarioLabel) = (onEnd, label);
        raycaster.TakesTouches = false;
        Owner.SetActive(true);
        Engine.JumpTo(label);
        CancelAllDelayed();
        EngineEventManager.Post(EngineEventType.YAN_ON, true);
    }

    /// <summary>The end of a scene. The callback may start the next one.</summary>
    public void OnEngineClear()
    {
        EngineEventManager.Post(EngineEventType.YAN_ON, false);
        LeaveTheScreen(SoundFadeSeconds);
        Delay(DelaySetActive, SleepAfterSeconds);
        callBack?.Invoke();
        GlobalEvent.inst.Dispatch(GlobalEventType.OnNovraEnd);
    }

    /// <summary>Stops whatever plays, without its callback.</summary>
    public void ForceQuit()
    {
        callBack = null;
        Engine.End();
        LeaveTheScreen(soundFadeSeconds: 0);
        DelaySetActive();
    }

    /// <summary>Lets go of the story's files, gives the game its music back, and sleeps.</summary>
    public void DelaySetActive()
    {
        CancelDelayed(DelaySetActive);
        Engine.Library.UnloadAll();
        AssetPool.DisposeWithObjects(ResourceType.NovraVoice, ResourceType.NovraSound, ResourceType.NovraTexture);
        if (SceneConstant.UIContainer != null)
            SoundControll.GetInstance().DisabledBgm(!SceneConstant.changeSceneLoading.IsUp);
        Owner.SetActive(false);
    }

    protected override void OnStarted()
    {
        Woken.Value = this;
        Delay(DelaySetActive, SleepAfterSeconds);
    }

    private void LeaveTheScreen(float soundFadeSeconds)
    {
        raycaster.TakesTouches = true;
        GraphicManager.SetActive(false);
        Engine.StopSounds(soundFadeSeconds);
    }
}
