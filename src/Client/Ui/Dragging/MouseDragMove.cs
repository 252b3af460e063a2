namespace Yorunami.Client;

/// <summary>Lets the player drag a side panel open and closed. A panel that is let go moves on to the end by itself.</summary>
public class MouseDragMove : Component, IPressHandler
{
    private const float OneToOneSpeed = 15, ClosingTimeShare = 0.7f;

    [Wired] public Transform target = null!;

    /// <summary>The places of the closed and of the open panel.</summary>
    public Vector3 StartPos, EndPos;

    /// <summary>
    /// A second panel that moves along while the player drags this one, but doesn't move on by itself afterwards.
    /// </summary>
    public MouseDragMove? OtherMDM;

    /// <summary>How fast the panel follows the pointer. At 15 both move equally far.</summary>
    public float speed = OneToOneSpeed;

    /// <summary>How many seconds the panel needs to open by itself.</summary>
    public float countTime = 0.4f;

    private float pointerX;
    private bool isMove;
    private bool isAutoMove;

    /// <summary>
    /// Where the panel goes when it next moves by itself: true closes the panel, and false opens it. Each drag sets this by its
    /// direction.
    /// </summary>
    public bool OpenAndClose { get; private set; }

    /// <summary>How far the panel is open, from 0 to 1.</summary>
    public float Openness => Math.Clamp((target.LocalPosition.X - StartPos.X) / (EndPos.X - StartPos.X), 0, 1);

    private MouseDragMove[] Both => OtherMDM != null ? [this, OtherMDM] : [this];

    public void Open() => Snap(closing: false);

    public void Close() => Snap(closing: true);

    /// <summary>Lets the panel open or close by itself, as <see cref="OpenAndClose"/> says.</summary>
    public void StartMoveOffset()
    {
        if (isAutoMove) return;

        foreach (var panel in Both) panel.isAutoMove = true;
        var closing = OpenAndClose;
        var end = closing ? StartPos : EndPos;
        var seconds = Math.Abs(end.X - target.LocalPosition.X) / Math.Max(Math.Abs(EndPos.X - StartPos.X), 1) * countTime;
        var snap = target.TweenLocalPosition(end, closing ? seconds * ClosingTimeShare : seconds);
        snap.Eased(closing ? Ease.OutExpo : Ease.Linear).OnComplete(() =>
        {
            foreach (var panel in Both)
            {
                panel.isAutoMove = false;

                // A tap without a drag will move the panel back.
                panel.OpenAndClose = !closing;
            }
        });
    }

    public void OnPress(PointerEvent pointer)
    {
        if (isAutoMove) return;

        foreach (var panel in Both)
        {
            panel.isMove = true;
            panel.pointerX = pointer.Position.X;
        }
    }

    public void OnRelease(PointerEvent pointer)
    {
        foreach (var panel in Both) panel.isMove = false;
        if (isAutoMove) return;
        StartMoveOffset();
        UiSound.Swipe();
    }

    protected override void OnFrame()
    {
        var moved = isMove ? Input.PointerPosition.X - pointerX : 0;
        if (moved == 0) return;

        pointerX += moved;
        var isToTheRight = moved > 0;
        var opensToTheRight = EndPos.X > StartPos.X;
        OpenAndClose = isToTheRight != opensToTheRight;
        var x = target.LocalPosition.X + moved * speed / OneToOneSpeed;
        x = Math.Clamp(x, Math.Min(StartPos.X, EndPos.X), Math.Max(StartPos.X, EndPos.X));
        target.LocalPosition = target.LocalPosition with { X = x };
    }

    private void Snap(bool closing)
    {
        foreach (var panel in Both) panel.OpenAndClose = closing;
        StartMoveOffset();
    }
}
