namespace Yorunami.Client;

/// <summary>Plays the scenes of the story, wherever the game needs one. Its object is inactive while no scene plays.</summary>
public sealed class NovraManager : Component
{
    private const float SleepAfterSeconds = 1, SoundFadeSeconds = 0.5f;

    private static readonly PerHost<NovraManager?> Current = new();

    /// <summary>Null until <see cref="Engine"/> has looked for the player.</summary>
    public NovelPlayer? engine;

    /// <summary>The game's own canvas, which takes no touches while a scene plays.</summary>
    public Canvas raycaster = null!;

    public SceneObject GraphicManager = null!;

    private Action? callBack;

    /// <summary>The game's manager. It is null before the start-up has activated it.</summary>
    public static NovraManager Instance => Current.Value!;

    public NovelPlayer Engine
    {
        get
        {
            engine ??= Scenes.Roots.Select(root => root.GetInTree<NovelPlayer>()).First(found => found != null)!;
            return engine;
        }
    }

    public string scenarioLabel { get; private set; } = NovraNames.Start;

    public bool IsPlaying => !Engine.IsEnded;

    /// <summary>
    /// Plays a scene and then calls <paramref name="next"/>. Without a scene, and before the start-up has made the manager,
    /// <paramref name="next"/> is called at once.
    /// </summary>
    public static void PlayThen(string? label, Action next)
    {
        if (string.IsNullOrWhiteSpace(label) || Current.Value == null) next();
        else Current.Value.start(label, next);
    }

    /// <summary>Plays a scene. If another one is still playing, it ends, and its callback isn't called.</summary>
    /// <param name="onEnd">Called when the player has read or skipped the scene, and can touch the game again.</param>
    public void start(string label, Action? onEnd = null)
    {
        Log.Warning("novra::" + label);
        GraphicManager.SetActive(true);
        callBack = onEnd;
        scenarioLabel = label;
        raycaster.TakesTouches = false;
        Owner.SetActive(true);
        Engine.JumpTo(label);
        CancelAllDelayed();

        // Tells that a scene is playing, until the event comes again with false. In the tutorial's battles, units gain no energy
        // meanwhile.
        EngineEventManager.Post(EngineEventType.YAN_ON, true);
    }

    /// <summary>Leaves a scene that has ended.</summary>
    public void OnEngineClear()
    {
        EngineEventManager.Post(EngineEventType.YAN_ON, false);
        LeaveTheScreen(SoundFadeSeconds);

        // The callback may start the next scene, which cancels this delay. So the delay must begin before.
        Delay(DelaySetActive, SleepAfterSeconds);
        callBack?.Invoke();
        GlobalEvent.inst.Dispatch(GlobalEventType.OnNovraEnd);
    }

    public void ForceQuit()
    {
        callBack = null;

        // This also calls OnEngineClear, which lets the sounds fade and unloads them later. The lines below do both at once.
        Engine.End();
        LeaveTheScreen(soundFadeSeconds: 0);
        DelaySetActive();
    }

    /// <summary>Deactivates the manager until the next scene.</summary>
    public void DelaySetActive()
    {
        CancelDelayed(DelaySetActive);
        Engine.Library.UnloadAll();
        AssetPool.DisposeWithObjects(ResourceType.NovraVoice, ResourceType.NovraSound, ResourceType.NovraTexture);

        // While the loading screen is up, the game's music stays off. While there is no UI container, the game is just starting,
        // and has no loading screen and no music yet.
        if (SceneConstant.UIContainer != null)
            SoundControll.GetInstance().DisabledBgm(isMusicOn: !SceneConstant.changeSceneLoading.IsUp);
        Owner.SetActive(false);
    }

    protected override void OnStarted()
    {
        Current.Value = this;
        Delay(DelaySetActive, SleepAfterSeconds);
    }

    private void LeaveTheScreen(float soundFadeSeconds)
    {
        raycaster.TakesTouches = true;
        GraphicManager.SetActive(false);
        Engine.StopSounds(soundFadeSeconds);
    }
}
