namespace Yorunami.Client;

/// <summary>A number or a word that pops up on a unit, goes where the unit goes, and rises away.</summary>
public sealed class FloatingText : Moment
{
    /// <summary>The share of a text's size that its letters reach above and below its middle, with their rim.</summary>
    private const float HalfLine = 0.5f;

    private const float ScreenMargin = 8;

    [Wired] public Transform body = null!;
    [Wired] public Text words = null!, note = null!;

    private readonly List<FloatingText> copies = [];
    private Rect letters;
    private Vector3 waist;
    private float lift;

    public BattleHero Unit { get; private set; } = null!;

    /// <summary>What its letters cover now, in its parent's space.</summary>
    public Rect Box
    {
        get
        {
            var size = Transform.LocalScale.Y;
            var (middle, scale) = ((Transform.LocalPosition + body.LocalPosition * size).AsVector2(), body.LocalScale.Y * size);
            return Rect.Between(middle + letters.Min * scale, middle + letters.Max * scale);
        }
    }

    /// <summary>Shows a copy of this text, which itself stays unseen. Copies are used again.</summary>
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

    /// <summary>Stands on its unit, above the older texts that are in its way. It never comes down again.</summary>
    internal void Follow(FreeRoom room)
    {
        if (Unit != null) waist = Unit.Figure.Waist;
        var layer = Transform.Parent!;
        var place = layer.PlaceOf(waist) + new Vector2(0, lift);
        var reach = layer.Width / 2 - ScreenMargin - letters.Max.X * Transform.LocalScale.X;
        Transform.SnapTo(place with { X = Math.Clamp(place.X, -reach, reach) });
        var up = room.Take(Box);
        lift += up;
        Transform.LocalPosition += new Vector3(0, up, 0);
    }

    private void Show(string text, BattleHero unit, bool hasNote)
    {
        (Unit, lift, words.Value) = (unit, 0, text);
        note.Enabled = hasNote && note.Value != "";
        var halfWidth = Math.Max(words.PreferredWidth, note.Enabled ? note.PreferredWidth : 0) / 2 + words.Style.Rim;
        var top = note.Enabled ? note.Transform.LocalPosition.Y + note.Style.Size * HalfLine : words.Style.Size * HalfLine;
        letters = Rect.Between(new Vector2(-halfWidth, -words.Style.Size * HalfLine), new Vector2(halfWidth, top));
        Transform.LocalScale = new Vector3(unit.Figure.Size);
        Owner.BringToFront();
        Play();
    }
}
