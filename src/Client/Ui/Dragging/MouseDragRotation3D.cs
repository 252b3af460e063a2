namespace Yorunami.Client;

/// <summary>
/// Turns an object while the pointer is dragged from its collider: by the same angle in every frame that it moves.
/// </summary>
[Unused("Figures are flat")]
public class MouseDragRotation3D : Component, IMouseHandler
{
    /// <summary>Its own transform, if none is given.</summary>
    public Transform? target;

    public float speed = 10;

    private float? pointerX;

    public void OnMouseDown()
    {
        Log.Warning("mouseDown!!!!");
        pointerX = Input.PointerPosition.X;
    }

    public void OnMouseUp()
    {
        Log.Warning("mouseUp!!!!");
        pointerX = null;
    }

    protected override void OnFrame()
    {
        if (pointerX is not { } before) return;
        pointerX = Input.PointerPosition.X;
        (target ?? Transform).LocalAngles += Vector3.UnitY * (Math.Sign(before - Input.PointerPosition.X) * speed);
    }
}
