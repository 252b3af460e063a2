namespace Yorunami.Client;

/// <summary>
/// Shows a row of stars, on a straight line or on an arc. Whenever the row is shown, they drop into their places one by one.
/// </summary>
public sealed class StarRow : Component
{
    private const float DropSeconds = 0.2f, DropScale = 3;

    public int count;
    public Sprite? sprite;
    public float size = 50, pitch = 50;

    /// <summary>The radius of the arc, whose highest point is this object. 0 means a straight line.</summary>
    public float radius;

    /// <summary>The seconds between two stars.</summary>
    public float gap = 0.08f;

    /// <summary>How many times larger the last star is than the others, if it is new. 0 means that no star is new.</summary>
    public float newScale;

    /// <summary>After how many seconds the new star is in its place.</summary>
    public float newLanding;

    public Transform? halo;

    private readonly List<SceneObject> stars = [];

    public void Show(int number)
    {
        count = number;
        if (IsRunning) DropStars();
    }

    protected override void OnEnabled() => DropStars();

    private void DropStars()
    {
        stars.ForEach(star => star.Destroy());
        stars.Clear();
        for (var i = 0; i < count; i++)
        {
            var isNew = newScale > 0 && i == count - 1;
            var star = AddStar((i - (count - 1) / 2f) * pitch, isNew ? size * newScale : size);
            Drop(star, isNew ? newLanding - DropSeconds : i * gap);
        }

        if (count > 0) halo?.Position = stars[^1].Transform.Position;
    }

    private static void Drop(Image star, float delay)
    {
        ShowDrop(0);
        Tween.Number(star, 0, 1, DropSeconds, ShowDrop).Eased(Ease.InQuad).Delayed(delay);

        void ShowDrop(float share)
        {
            star.Alpha = share;
            star.Transform.LocalScale = new Vector3(float.Lerp(DropScale, 1, share));
        }
    }

    private Image AddStar(float distanceFromMiddle, float width)
    {
        var star = new SceneObject("star", Owner).Add<Image>();
        var turn = radius > 0 ? distanceFromMiddle / radius : 0;
        star.Sprite = sprite;
        star.Touchable = false;
        star.Transform.Size = new Vector2(width);
        star.Transform.LocalPosition = radius > 0
            ? new Vector3(MathF.Sin(turn), MathF.Cos(turn) - 1, 0) * radius
            : new Vector3(distanceFromMiddle, 0, 0);
        star.Transform.LocalAngles = new Vector3(0, 0, -float.RadiansToDegrees(turn));
        stars.Add(star.Owner);
        return star;
    }
}
