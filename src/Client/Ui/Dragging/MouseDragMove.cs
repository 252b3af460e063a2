namespace Yorunami.Client;

/// <summary>A side panel that is dragged open and closed sideways, and snaps to its end when let go.</summary>
public class MouseDragMove : Component, IPressHandler
{
    private const float OneToOneSpeed = 15, ClosingShare = 0.7f;

    [Wired] public Transform target = null!;

    /// <summary>Where the panel is when closed, and when open.</summary>
    public Vector3 StartPos, EndPos;

    /// <summary>A panel that follows the same drag.</summary>
    public MouseDragMove? OtherMDM;

    public float speed = OneToOneSpeed;

    /// <summary>Seconds of a snap over the whole way.</summary>
    public float countTime = 0.4f;

    private float pointerX;
    private bool isMove, isAutoMove;

    /// <summary>The next snap closes.</summary>
    public bool OpenAndClose { get; private set; }

    /// <summary>From 0, closed, to 1, open.</summary>
    public float Openness => Math.Clamp((target.LocalPosition.X - StartPos.X) / (EndPos.X - StartPos.X), 0, 1);

    private MouseDragMove[] Both => OtherMDM != null ? [this, OtherMDM] : [this];

    public void Open() => Snap(closing: false);

    public void Close() => Snap(closing: true);

    public void StartMoveOffset()
    {
        if (isAutoMove) return;
        foreach (var panel in Both) panel.isAutoMove = true;
        var closing = OpenAndClose;
        var end = closing ? StartPos : EndPos;
        var seconds = Math.Abs(end.X - target.LocalPosition.X) / Math.Max(Math.Abs(EndPos.X - StartPos.X), 1) * countTime;
        var snap = target.TweenLocalPosition(end, closing ? seconds * ClosingShare : seconds);
        snap.Eased(closing ? Ease.OutExpo : Ease.Linear).OnComplete(() =>
        {
            foreach (var panel in Both) (panel.isAutoMove, panel.OpenAndClose) = (false, !closing);
        });
    }

    public void OnPress(PointerEvent pointer)
    {
        if (isAutoMove) return;
        foreach (var panel in Both) (panel.isMove, panel.pointerX) = (true, pointer.Position.X);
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
        var way = isMove ? Input.PointerPosition.X - pointerX : 0;
        if (way == 0) return;
        pointerX += way;
        OpenAndClose = way < 0 == StartPos.X < EndPos.X;
        var x = target.LocalPosition.X + way * speed / OneToOneSpeed;
        x = Math.Clamp(x, Math.Min(StartPos.X, EndPos.X), Math.Max(StartPos.X, EndPos.X));
        target.LocalPosition = target.LocalPosition with { X = x };
    }

    private void Snap(bool closing)
    {
        foreach (var panel in Both) panel.OpenAndClose = closing;
        StartMoveOffset();
    }
}
