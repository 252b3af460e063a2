namespace Yorunami.Engine;

/// <summary>
/// A component for developers' tools, which asks for its controls anew in every frame. The controls lie above everything else,
/// and have objects only while they are asked for.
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
