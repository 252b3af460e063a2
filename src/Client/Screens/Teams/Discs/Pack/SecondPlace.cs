namespace Yorunami.Client;

/// <summary>Gives an object a second place and size, for a screen that has two arrangements.</summary>
public sealed class SecondPlace : Component
{
    /// <summary>
    /// The way from the first place to the second, and how much larger the second is. Y is down, as in a template.
    /// </summary>
    public Vector2 move, growth;

    public bool IsTaken
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            var way = value ? 1 : -1;
            Transform.AnchoredPosition += move * new Vector2(way, -way);
            Transform.Size += growth * way;
        }
    }
}
