namespace Yorunami.Client;

/// <summary>A view that grows in from nothing and shrinks out again.</summary>
public abstract class PopupView : GameView
{
    public override IViewAnimation? PlayMoveInAnimation() =>
        PlayMoveInAnimation(ScaleViewAnimation.On(Owner, Vector3.Zero, Vector3.One));

    public override IViewAnimation? PlayMoveOutAnimation() =>
        PlayMoveOutAnimation(ScaleViewAnimation.On(Owner, Vector3.One, Vector3.Zero));
}
