namespace Yorunami.Client;

/// <summary>Moves two banks of clouds in opposite directions. A bank that has passed starts again from its first place.</summary>
public sealed class CloudScript : Component
{
    private const float LeftCloudIsGoneAt = 900, RightCloudIsGoneAt = -800;

    [Wired] public Transform leftCloud = null!, rightCloud = null!;

    /// <summary>How many pixels the clouds move in each frame.</summary>
    public float speed = 1;

    private Vector3 leftStartPos, rightStartPos;
    private bool isPlay;

    public void Stop() => isPlay = false;

    protected override void OnStarted()
    {
        leftStartPos = leftCloud.LocalPosition;
        rightStartPos = rightCloud.LocalPosition;
        isPlay = true;
    }

    protected override void OnFrame()
    {
        if (!isPlay) return;
        var left = leftCloud.LocalPosition + Vector3.UnitX * speed;
        var right = rightCloud.LocalPosition - Vector3.UnitX * speed;
        leftCloud.LocalPosition = left.X > LeftCloudIsGoneAt ? leftStartPos : left;
        rightCloud.LocalPosition = right.X < RightCloudIsGoneAt ? rightStartPos : right;
    }
}
