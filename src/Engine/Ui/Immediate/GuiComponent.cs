namespace Yorunami.Engine;

/// <summary>
/// A component for developers' tools, which asks for its controls anew in every frame. They lie above everything else. As long as
/// it asks for none, it has no objects.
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
