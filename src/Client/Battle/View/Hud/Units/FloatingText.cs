namespace Yorunami.Client;

/// <summary>A number or a word that appears on a unit, follows the unit, and rises away.</summary>
public sealed class FloatingText : Moment
{
    // How far the letters reach above and below the middle of their line, as a share of the text's size.
    private const float HalfLine = 0.5f;

    private const float ScreenMargin = 8;

    /// <summary>The part that holds the words. The text's clip scales and lifts it.</summary>
    [Wired] public Transform body = null!;

    /// <summary>The number or the name, and a word that explains the number, such as that it was a critical hit.</summary>
    [Wired] public Text words = null!, note = null!;

    private readonly List<FloatingText> copies = [];

    private Rect unscaledLetters;

    private Vector3 lastWaist;

    private float lift;

    public BattleHero Unit { get; private set; } = null!;

    /// <summary>The area that the letters cover now, in the space of the text's parent.</summary>
    public Rect Box
    {
        get
        {
            var unitScale = Transform.LocalScale.Y;
            var lettersScale = body.LocalScale.Y * unitScale;
            var middle = (Transform.LocalPosition + body.LocalPosition * unitScale).AsVector2();
            return Rect.Between(middle + unscaledLetters.Min * lettersScale, middle + unscaledLetters.Max * lettersScale);
        }
    }

    /// <summary>
    /// Shows a copy of this text on a unit, with or without the word that explains a number. The text itself is never shown,
    /// and its copies are used again.
    /// </summary>
    public FloatingText ShowCopy(string text, BattleHero unit, bool hasNote)
    {
        var copy = copies.Find(static each => !each.IsPlaying);
        if (copy == null) copy = AddCopy();
        copy.Show(text, unit, hasNote);
        return copy;
    }

    public FloatingText AddCopy()
    {
        copies.Add(Owner.Copy(Owner.Parent).Get<FloatingText>()!);
        return copies[^1];
    }

    /// <summary>
    /// Moves the text to where its unit is now, above the older texts that are in its way. Once it has been moved up, it doesn't
    /// come down again.
    /// </summary>
    internal void Follow(FreeRoom room)
    {
        if (Unit != null) lastWaist = Unit.Figure.Waist;
        var layer = Transform.Parent!;
        var place = layer.PlaceOf(lastWaist) + new Vector2(0, lift);

        // How far to either side the text can go without leaving the screen.
        var reach = layer.Width / 2 - ScreenMargin - unscaledLetters.Max.X * Transform.LocalScale.X;
        Transform.SnapTo(place with { X = Math.Clamp(place.X, -reach, reach) });

        var up = room.Take(Box);
        lift += up;
        Transform.LocalPosition += new Vector3(0, up, 0);
    }

    private void Show(string text, BattleHero unit, bool hasNote)
    {
        Unit = unit;
        lift = 0;
        words.Value = text;
        note.Enabled = hasNote && note.Value != "";
        var width = Math.Max(words.PreferredWidth, note.Enabled ? note.PreferredWidth : 0);
        var halfWidth = width / 2 + words.Style.Rim;
        var top = note.Enabled ? note.Transform.LocalPosition.Y + note.Style.Size * HalfLine : words.Style.Size * HalfLine;
        unscaledLetters = Rect.Between(new Vector2(-halfWidth, -words.Style.Size * HalfLine), new Vector2(halfWidth, top));
        Transform.LocalScale = new Vector3(unit.Figure.Size);
        Owner.BringToFront();
        Play();
    }
}
