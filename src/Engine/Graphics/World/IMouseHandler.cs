namespace Yorunami.Engine;

/// <summary>Gets the presses of the mouse on its object's collider, except those on the UI.</summary>
public interface IMouseHandler
{
    void OnMouseDown() { }

    /// <summary>Called when a press that began on the collider ends, wherever the pointer is by then.</summary>
    void OnMouseUp() { }
}
