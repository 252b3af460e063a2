namespace Yorunami.Client;

/// <summary>The popup that grows out of the home screen's unit button.</summary>
public sealed class UnitMenuList : UnitKeys
{
    private const float Seconds = 0.3f;

    private Tween? growing;

    public bool isOpen { get; private set; }

    public void ChangeState()
    {
        if (isOpen) CloseThis();
        else OpenThis();
    }

    public void OpenThis()
    {
        Owner.SetActive(isOpen = true);
        RefreshNewIcon();
        OpenAnimation();
    }

    public void CloseThis()
    {
        isOpen = false;
        CloseAnimation();
    }

    public void RefreshState() => RefreshNewIcon();

    protected override void MakeWay(bool opensOverHome) => CloseThis();

    private void OpenAnimation() => Scale(0, 1, () => EngineEventManager.Post(EngineEventType.TutorialWaitSomeThing));

    private void CloseAnimation() => Scale(1, 0, () => Owner.SetActive(false));

    private void Scale(float from, float to, Action then)
    {
        growing?.Kill();
        Transform.LocalScale = new Vector3(from);
        growing = Transform.TweenScale(to, Seconds).OnComplete(then);
    }
}
