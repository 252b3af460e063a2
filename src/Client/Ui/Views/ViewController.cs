namespace Yorunami.Client;

/// <summary>Opens and closes views: puts them onto the right stack, hides the view beneath, and shows it again.</summary>
public sealed class ViewController : AbsSingleBase<ViewController>
{
    /// <summary>The view that Esc would close now. Null if there is no such view, or if something covers it.</summary>
    public SceneObject? TakerOfBackKey
    {
        get
        {
            if (Front?.Owner is not { } view) return null;

            // What covers a view, such as the curtain, lies over the whole screen. So it is enough to look at one point.
            var inMiddle = Input.GraphicAt(Screen.Rect.Centre);
            var isCovered = inMiddle is not null && !inMiddle.Owner.IsWithin(view);
            return isCovered ? null : view;
        }
    }

    private static ViewStack IndependentViews => ViewStackController.GetInstance().pushStack;

    // The topmost view, or null if Esc can't close it.
    private GameView? Front
    {
        get
        {
            var independent = Peek();
            var top = independent?.childViewStack.Peek() ?? independent;
            return top is { TakesBackKey: true } ? top : null;
        }
    }

    public GameView? Peek() => IndependentViews.Peek();

    public void Show(GameView? view)
    {
        if (view == null) return;
        var host = AttachToHost(view);
        var stack = host is null ? IndependentViews : host.childViewStack;
        var (beneath, allAbove) = stack.Push(view);
        if (HiddenUnder(view, beneath) is { } hidden) MoveOut(hidden, hidden.Hide);
        MoveIn(view);
        foreach (var higher in allAbove) higher.Owner.BringToFront();
    }

    /// <summary>
    /// Closes a view, even if it isn't the topmost one. The button that closes it may have opened another view just before.
    /// </summary>
    public void Close(GameView view)
    {
        if (view == null) return;
        var (beneath, above) = StackHolding(view).Remove(view);
        MoveOut(view, () =>
        {
            // While the scene changes, the view stays visible. It covers the old scene until the loading screen has appeared.
            // Then all views are removed.
            if (SceneConstant.sceneController?.IsLeavingScene == true) return;
            view.Hide();
            PrefabController.GetInstance().removePrefab(view.Owner);
        });

        var isHiddenByAnother = above is { isHideParentPanel: true };
        var uncovered = isHiddenByAnother ? null : HiddenUnder(view, beneath);
        if (uncovered is not null) MoveIn(uncovered);

        // This takes the curtain away. Usually the view that is shown again has done so already, but there may be no such view.
        if (view.isHideParentPanel) SceneConstant.changePageLoading.Close();

        // A new day may have begun while the player was on the other screen.
        if (uncovered is not null) GlobalManager.GetInstance().CheckedIsNewDay();
    }

    /// <summary>Closes all views above this one, except message boxes, which the player has to answer.</summary>
    public void CloseAbove(GameView view)
    {
        foreach (var above in IndependentViews.TopDown().TakeWhile(open => open != view))
        {
            if (above is not MessageBox) above.Close();
        }
    }

    /// <summary>Presses Esc on the topmost view. It is called only if <see cref="TakerOfBackKey"/> isn't null.</summary>
    public void OnBackKey() => Front?.BackKey();

    /// <summary>Hides all views at once, and keeps their objects to be used again.</summary>
    public void Clear()
    {
        if (SceneConstant.changePageLoading != null) SceneConstant.changePageLoading.Close();
        ViewStackController.GetInstance().Clear();

        // In spite of its name, this method only hides the views' objects.
        PrefabController.GetInstance().Destroy();
    }

    // Returns the view to which a child belongs from now on. Null if the view is no child, or if there is no view for it.
    private static GameView? AttachToHost(GameView view)
    {
        var host = view.isChildPanel ? HostOf(view) : null;
        if (host is null) view.isChildPanel = false;
        else view.Owner.SetParent(host.Owner);
        return host;
    }

    // Returns the view to which a new child belongs. A popup belongs to the topmost view, even if that is a message box: the
    // popup may explain something in the box. Any other child belongs to the topmost view whose priority isn't higher than the
    // child's. That is never a message box with buttons, since only such boxes have the highest priority.
    private static GameView? HostOf(GameView child)
    {
        if (child is PopupView) return IndependentViews.Peek();
        return IndependentViews.TopDown().FirstOrDefault(open => open.priority <= child.priority);
    }

    private static ViewStack StackHolding(GameView view)
    {
        var parent = IndependentViews.TopDown().FirstOrDefault(open => open.childViewStack.Contains(view));
        return parent is null ? IndependentViews : parent.childViewStack;
    }

    private static GameView? HiddenUnder(GameView upper, GameView? beneath) =>
        upper.isHideParentPanel && beneath is { isNoHideByChildPanel: false } ? beneath : null;

    private static void MoveIn(GameView view)
    {
        ViewAnimation.CancelOn(view.Owner);
        view.Show();
        view.PlayMoveInAnimation();
    }

    private static void MoveOut(GameView view, Action finish)
    {
        ViewAnimation.CancelOn(view.Owner);
        var animation = view.PlayMoveOutAnimation();

        // If the view is hidden, its animation never starts, and so never ends.
        if (animation is not null && view.Owner.IsActive) animation.OnCompleteHandler += finish;
        else finish();
    }
}
