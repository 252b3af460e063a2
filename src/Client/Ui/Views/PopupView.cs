namespace Yorunami.Client;

/// <summary>A dialog over the view beneath: it grows a little as it fades in.</summary>
public abstract class PopupView : GameView
{
    public override IViewAnimation? PlayMoveInAnimation() => PlayMoveInAnimation(Owner.Add<DialogViewAnimation>());

    public override IViewAnimation? PlayMoveOutAnimation() => PlayMoveOutAnimation(Owner.Add<DialogViewAnimation>());
}
