namespace Yorunami.Engine;

/// <summary>Hears presses on its object's collider, unless they began on the UI.</summary>
public interface IMouseHandler
{
    void OnMouseDown() { }

    /// <summary>The press that began here has ended, wherever the pointer is now.</summary>
    void OnMouseUp() { }
}
