namespace Yorunami.Client;

/// <summary>Turns an object by a fixed angle in each frame in which the player drags it.</summary>
[Unused("Figures are flat")]
public class MouseDragRotation3D : Component, IMouseHandler
{
    /// <summary>What is turned. Null means the object that has this component.</summary>
    public Transform? target;

    /// <summary>How far the object turns in a frame, in degrees.</summary>
    public float speed = 10;

    private float? lastPointerX;

    public void OnMouseDown()
    {
        Log.Warning("mouseDown!!!!");
        lastPointerX = Input.PointerPosition.X;
    }

    public void OnMouseUp()
    {
        Log.Warning("mouseUp!!!!");
        lastPointerX = null;
    }

    protected override void OnFrame()
    {
        if (lastPointerX is not { } before) return;
        lastPointerX = Input.PointerPosition.X;
        (target ?? Transform).LocalAngles += Vector3.UnitY * (Math.Sign(before - Input.PointerPosition.X) * speed);
    }
}
