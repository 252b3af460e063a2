namespace Yorunami.Client;

/// <summary>Moves an object along a curve.</summary>
public sealed class ValueTweenTest : Component
{
    public Transform target = null!;
    public Vector3[] posAry = [];
    public MyCallBackFun? callBack;

    private Tween? myTweener;

    public delegate void MyCallBackFun();

    /// <summary>
    /// Starts the movement, or continues it after a pause. Once it has ended, only <see cref="RePlay"/> repeats it.
    /// </summary>
    public void Play()
    {
        myTweener ??= target.TweenPath(posAry, seconds: 1).OnComplete(MoveCompleteEvent);
        myTweener.IsPaused = false;
    }

    public void Pause() => myTweener?.IsPaused = true;

    public void Stop()
    {
        myTweener?.Kill();
        myTweener = null;
    }

    public void RePlay()
    {
        Stop();
        Play();
    }

    public void MoveCompleteEvent()
    {
        EngineLog.Error("移动完成");
        callBack?.Invoke();
    }
}
