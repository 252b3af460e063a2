namespace Yorunami.Client;

/// <summary>A view that plays one scene by itself, without events and without a callback.</summary>
[NoWayIn("Scenes are played by NovraManager, outside the view stack")]
public sealed class NovraUIControl : GameView
{
    public NovelPlayer? engine;
    public Canvas? raycaster;
    public string scenarioLabel = NovraNames.Start;

    public static NovraUIControl? OpenNew() => InstantiateController.Open<NovraUIControl>(PrefabPaths.NOVRA_VIEW_PATH);

    /// <summary>The routine ends with the scene.</summary>
    public Routine Talk() => StartRoutine(TalkSteps(engine ??= NovraManager.Instance.Engine));

    protected override void OnStart()
    {
        base.OnStart();
        Talk();
        (raycaster ?? SceneConstant.canvas).TakesTouches = false;
    }

    private IEnumerable<Wait> TalkSteps(NovelPlayer player)
    {
        player.JumpTo(scenarioLabel);
        yield return Wait.Until(() => player.IsEnded);
    }
}
