namespace Yorunami.Engine;

/// <summary>
/// Draws another object's tree, as it is now and where it is, at this object's turn: above whatever lies between the two.
/// It is a picture only, and takes no touches.
/// </summary>
public sealed class Likeness : Component
{
    private Veil? veil;

    public SceneObject? Original { get; private set; }

    /// <param name="hidesOriginal">
    /// The original is not drawn at its own turn. It stays active, in its layout and touchable.
    /// </param>
    public static Likeness Of(SceneObject original, SceneObject parent, bool hidesOriginal)
    {
        var likeness = new SceneObject(original.Name + "(Clone)", parent).Add<Likeness>();
        (likeness.Original, likeness.veil) = (original, hidesOriginal ? original.Add<Veil>() : null);
        return likeness;
    }

    internal void Draw(in Brush brush, Canvas canvas)
    {
        if (Original == null || !Original.IsActive) return;
        veil?.IsLifted = true;
        CanvasStack.Draw(Original, brush, canvas);
        veil?.IsLifted = false;
    }

    protected override void OnDestroyed()
    {
        if (veil != null) veil.Destroy();
    }

    private sealed class Veil : CanvasGroupStyle
    {
        public bool IsLifted { get; set; }

        internal override void Apply(ref Brush brush)
        {
            if (!IsLifted) brush.Tint = Color.Clear;
        }
    }
}
