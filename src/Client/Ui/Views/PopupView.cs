namespace Yorunami.Client;

/// <summary>The view beneath a popup stays visible.</summary>
public abstract class PopupView : GameView
{
    public override IViewAnimation? PlayMoveInAnimation() => PlayMoveInAnimation(Owner.Add<DialogViewAnimation>());

    public override IViewAnimation? PlayMoveOutAnimation() => PlayMoveOutAnimation(Owner.Add<DialogViewAnimation>());
}
