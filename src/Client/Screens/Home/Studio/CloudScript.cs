namespace Yorunami.Client;

/// <summary>Two banks of clouds that drift against each other and start again when they have passed.</summary>
public sealed class CloudScript : Component
{
    private const float LeftEnd = 900, RightEnd = -800;

    [Wired] public Transform leftCloud = null!, rightCloud = null!;

    /// <summary>Units a frame.</summary>
    public float speed = 1;

    private Vector3 leftStartPos, rightStartPos;
    private bool isPlay;

    public void Stop() => isPlay = false;

    protected override void OnStarted() =>
        (leftStartPos, rightStartPos, isPlay) = (leftCloud.LocalPosition, rightCloud.LocalPosition, true);

    protected override void OnFrame()
    {
        if (!isPlay) return;
        var (left, right) = (leftCloud.LocalPosition + Vector3.UnitX * speed, rightCloud.LocalPosition - Vector3.UnitX * speed);
        leftCloud.LocalPosition = left.X > LeftEnd ? leftStartPos : left;
        rightCloud.LocalPosition = right.X < RightEnd ? rightStartPos : right;
    }
}
