namespace Yorunami.Engine;

/// <summary>
/// Draws another object and all below it a second time: at their own place, but in this object's turn. So they appear above
/// everything that lies between the two objects. The second drawing can't be touched.
/// </summary>
public sealed class Likeness : Component
{
    private Veil? veil;

    public SceneObject? Original { get; private set; }

    /// <param name="hidesOriginal">
    /// The original itself isn't drawn. It stays active and touchable, and keeps its place in its layout.
    /// </param>
    public static Likeness Of(SceneObject original, SceneObject parent, bool hidesOriginal)
    {
        var likeness = new SceneObject(original.Name + "(Clone)", parent).Add<Likeness>();
        likeness.Original = original;
        if (hidesOriginal) likeness.veil = original.Add<Veil>();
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
