namespace Yorunami.Client;

/// <summary>A view that plays a scene. Unlike <see cref="NovraManager"/>, it posts no events and calls nothing back.</summary>
[NoWayIn("Scenes are played by NovraManager, outside the view stack")]
public sealed class NovraUIControl : GameView
{
    public NovelPlayer? engine;
    public Canvas? raycaster;
    public string scenarioLabel = NovraNames.Start;

    public static NovraUIControl? OpenNew() => InstantiateController.Open<NovraUIControl>(PrefabPaths.NOVRA_VIEW_PATH);

    /// <summary>Returns a routine that ends with the scene.</summary>
    public Routine Talk()
    {
        engine ??= NovraManager.Instance.Engine;
        return StartRoutine(TalkSteps(engine));
    }

    protected override void OnStart()
    {
        base.OnStart();
        Talk();

        // NovraManager lets the canvas take touches again when the scene ends.
        (raycaster ?? SceneConstant.canvas).TakesTouches = false;
    }

    private IEnumerable<Wait> TalkSteps(NovelPlayer player)
    {
        player.JumpTo(scenarioLabel);
        yield return Wait.Until(() => player.IsEnded);
    }
}
