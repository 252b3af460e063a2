namespace Yorunami.Engine;

/// <summary>
/// A component that describes its controls anew in every frame, over everything else: for developers' tools.
/// Until it asks for a control, it has no objects.
/// </summary>
public abstract class GuiComponent : Component
{
    private readonly Gui gui = new();

    protected abstract void OnGui(Gui gui);

    protected sealed override void OnLateFrame()
    {
        try
        {
            OnGui(gui);
        }
        finally
        {
            gui.EndPass();
        }
    }

    protected sealed override void OnDisabled() => gui.Clear();
}
