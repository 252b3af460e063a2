namespace Yorunami.Client;

/// <summary>The small menu that opens from the home screen's button for units.</summary>
public sealed class UnitMenuList : UnitButtons
{
    private const float Seconds = 0.3f;

    private Tween? OpenTweener, CloseTweener;

    public bool isOpen { get; private set; }
    public bool isPlayOpenAnimation => OpenTweener is not null;
    public bool isPlayCloseAnimation => CloseTweener is not null;

    public void ChangeState()
    {
        if (isOpen) CloseThis();
        else OpenThis();
    }

    public void OpenThis()
    {
        isOpen = true;
        Owner.SetActive(true);
        RefreshNewIcon();
        OpenAnimation();

        // The team screen is likely to be opened next, so it is loaded already.
        ResoucesManage.ReadAhead(PrefabPaths.UNIT_UI_NEW_PATH);
    }

    public void CloseThis()
    {
        isOpen = false;

        // If the menu is closed already, its object is inactive, and nobody sees this.
        CloseAnimation();
    }

    public void RefreshState() => RefreshNewIcon();

    public void ClearOpenAnimation()
    {
        OpenTweener?.Kill();
        OpenTweener = null;
    }

    public void ClearCloseAnimation()
    {
        CloseTweener?.Kill();
        CloseTweener = null;
    }

    protected override void MakeWay(bool opensOverHome) => CloseThis();

    private void OpenAnimation() => OpenTweener = Scale(0, 1).OnComplete(() =>
    {
        ClearOpenAnimation();

        // A guide may wait for the open menu.
        EngineEventManager.Post(EngineEventType.TutorialWaitSomeThing);
    });

    private void CloseAnimation() => CloseTweener = Scale(1, 0).OnComplete(() =>
    {
        ClearCloseAnimation();
        Owner.SetActive(false);
    });

    private Tween Scale(float from, float to)
    {
        ClearOpenAnimation();
        ClearCloseAnimation();
        Transform.LocalScale = new Vector3(from);
        return Transform.TweenScale(to, Seconds);
    }
}
