namespace Yorunami.Client;

public class ScaleViewAnimation : ViewAnimation
{
    protected virtual Transform Scaled => Transform;

    public static ScaleViewAnimation On(SceneObject view, Vector3 from, Vector3 to)
    {
        var animation = view.Add<ScaleViewAnimation>();
        animation.startVector3 = from;
        animation.endVector3 = to;

        // The movement starts a frame later, in which the view would be seen in its full size.
        view.Transform.LocalScale = from;
        return animation;
    }

    protected override void OnStarted()
    {
        Scaled.LocalScale = startVector3;
        InitEvent(Tween.To(this, () => Scaled.LocalScale, scale => Scaled.LocalScale = scale, endVector3, Duration));
    }
}
