namespace Yorunami.Client;

/// <summary>Scales its own object from the start vector to the end vector.</summary>
public class ScaleViewAnimation : ViewAnimation
{
    protected virtual Transform Scaled => Transform;

    /// <summary>The object takes its first scale at once, or it would show whole for the frame before the move starts.</summary>
    public static ScaleViewAnimation On(SceneObject view, Vector3 from, Vector3 to)
    {
        var animation = view.Add<ScaleViewAnimation>();
        (animation.startVector3, animation.endVector3) = (from, to);
        view.Transform.LocalScale = from;
        return animation;
    }

    protected override void OnStarted()
    {
        Scaled.LocalScale = startVector3;
        InitEvent(Tween.To(this, () => Scaled.LocalScale, scale => Scaled.LocalScale = scale, endVector3, Duration));
    }
}
