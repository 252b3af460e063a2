namespace Yorunami.Client;

/// <summary>A dialog over the view beneath: it grows a little as it fades in, and the back key closes it.</summary>
public abstract class PopupView : GameView
{
    public override IViewAnimation? PlayMoveInAnimation() => PlayMoveInAnimation(Owner.Add<DialogViewAnimation>());

    public override IViewAnimation? PlayMoveOutAnimation() => PlayMoveOutAnimation(Owner.Add<DialogViewAnimation>());

    protected override void OnBackKey() => Close();
}
