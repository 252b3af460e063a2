namespace Yorunami.Client;

/// <summary>A button that shows the featured unit's board with its discs while it is held down.</summary>
public sealed class GachaShowDisc : Component, IPressHandler
{
    [Wired] public SceneObject target = null!;

    // Whether the button was pressed, and the next frame has to show the board.
    private bool isDown;

    public Signal Held { get; } = new();
    public Signal LetGo { get; } = new();

    public void OnPress(PointerEvent pointer)
    {
        isDown = true;
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
    }

    public void OnRelease(PointerEvent pointer)
    {
        isDown = false;
        target.SetActive(false);
        LetGo.Invoke();
    }

    protected override void OnFrame()
    {
        if (!isDown) return;
        isDown = false;
        target.SetActive(true);
        UiSound.Dialog();
        Held.Invoke();
    }
}
