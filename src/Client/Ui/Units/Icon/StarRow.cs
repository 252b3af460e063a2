namespace Yorunami.Client;

/// <summary>Stars side by side, straight or on an arc, that drop into their places whenever the row is shown.</summary>
public sealed class StarRow : Component
{
    private const float DropSeconds = 0.2f, DropScale = 3;

    public int count;
    public Sprite? sprite;
    public float size = 50, pitch = 50;

    /// <summary>Of the arc, whose top is this object; 0 is straight.</summary>
    public float radius;

    /// <summary>Seconds from one star to the next.</summary>
    public float gap = 0.08f;

    /// <summary>
    /// If above 0, the last star is the new one: it is so much larger, and lands so many seconds after the start.
    /// </summary>
    public float newScale, newLanding;

    /// <summary>Goes to the place of the last star.</summary>
    public Transform? halo;

    private readonly List<SceneObject> stars = [];

    public void Show(int number)
    {
        count = number;
        if (IsRunning) OnEnabled();
    }

    protected override void OnEnabled()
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
        Show(0);
        Tween.Number(star, 0, 1, DropSeconds, Show).Eased(Ease.InQuad).Delayed(delay);

        void Show(float share) => (star.Alpha, star.Transform.LocalScale) = (share, new Vector3(float.Lerp(DropScale, 1, share)));
    }

    private Image AddStar(float along, float width)
    {
        var star = new SceneObject("star", Owner).Add<Image>();
        var turn = radius > 0 ? along / radius : 0;
        (star.Sprite, star.Touchable, star.Transform.Size) = (sprite, false, new Vector2(width));
        star.Transform.LocalPosition =
            radius > 0 ? new Vector3(MathF.Sin(turn), MathF.Cos(turn) - 1, 0) * radius : new Vector3(along, 0, 0);
        star.Transform.LocalAngles = new Vector3(0, 0, -float.RadiansToDegrees(turn));
        stars.Add(star.Owner);
        return star;
    }
}
