namespace Yorunami.Client;

/// <summary>The rules of opening and closing: which stack a view goes on, which view it hides, and which comes back.</summary>
public sealed class ViewController : AbsSingleBase<ViewController>
{
    /// <summary>The view that the back key would leave now, unless something covers it.</summary>
    public SceneObject? TakerOfBackKey =>
        Front is { Owner: var view } && Input.GraphicAt(Screen.Rect.Centre)?.Owner.IsWithin(view) != false ? view : null;

    private static ViewStack Parents => ViewStackController.GetInstance().pushStack;

    private GameView? Front => (Peek()?.childViewStack.Peek() ?? Peek()) is { TakesBackKey: true } view ? view : null;

    public GameView? Peek() => Parents.Peek();

    public void Show(GameView? view)
    {
        if (view == null) return;
        var (beneath, above) = StackToOpenOn(view).Push(view);
        if (Uncoverable(view, beneath) is { } covered) MoveOut(covered, covered.Hide);
        MoveIn(view);
        foreach (var higher in above) higher.Owner.BringToFront();
    }

    /// <summary>The view need not be on top: its callback may have opened another before it closes.</summary>
    public void Close(GameView view)
    {
        if (view == null) return;
        var (beneath, above) = StackHolding(view).Remove(view);
        MoveOut(view, () =>
        {
            // A result covers its stage until the loading screen does. Then all views are cleared away.
            if (SceneConstant.sceneController?.IsLeavingScene == true) return;
            view.Hide();
            PrefabController.GetInstance().removePrefab(view.Owner);
        });
        if (above is not { isHideParentPanel: true } && Uncoverable(view, beneath) is { } uncovered) MoveIn(uncovered);

        // A view that comes back takes the overlay down, but there may be none.
        if (view.isHideParentPanel) SceneConstant.changePageLoading.Close();
    }

    /// <summary>Closes what was opened over the view, but no message box: that is for the player to answer.</summary>
    public void CloseAbove(GameView view)
    {
        foreach (var above in Parents.TopDown().TakeWhile(open => open != view))
        {
            if (above is not MessageBox) above.Close();
        }
    }

    public void OnBackKey() => Front?.BackKey();

    /// <summary>Hides all views without their animations and gives their objects back.</summary>
    public void Clear()
    {
        if (SceneConstant.changePageLoading != null) SceneConstant.changePageLoading.Close();
        ViewStackController.GetInstance().Clear();
        PrefabController.GetInstance().Destroy();
    }

    private static ViewStack StackToOpenOn(GameView view)
    {
        if (view.isChildPanel && HostOf(view) is { } parent)
        {
            view.Owner.SetParent(parent.Owner);
            return parent.childViewStack;
        }
        view.isChildPanel = false;
        return Parents;
    }

    // A popup may be about what a question shows. A screen that was on its way when the question came belongs beneath it.
    private static GameView? HostOf(GameView child) =>
        child is PopupView ? Parents.Peek() : Parents.TopDown().FirstOrDefault(open => open.priority <= child.priority);

    private static ViewStack StackHolding(GameView view) =>
        Parents.TopDown().Select(parent => parent.childViewStack).FirstOrDefault(children => children.Contains(view)) ?? Parents;

    /// <summary>The view beneath, if the upper one hides it while it is open.</summary>
    private static GameView? Uncoverable(GameView upper, GameView? beneath) =>
        upper.isHideParentPanel && beneath is { isNoHideByChildPanel: false } ? beneath : null;

    private static void MoveIn(GameView view)
    {
        ViewAnimation.CancelOn(view.Owner);
        view.Show();
        view.PlayMoveInAnimation();
    }

    // An animation on a hidden object would never start, so a hidden view is finished at once.
    private static void MoveOut(GameView view, Action finish)
    {
        ViewAnimation.CancelOn(view.Owner);
        if (view.PlayMoveOutAnimation() is { } animation && view.Owner.IsActive) animation.OnCompleteHandler += finish;
        else finish();
    }
}
