/*
 * Builds and updates the ordinary controls that stand behind the immediate-mode ones. Gui calls
 * Make when a place has no control yet, and the control's Show in every pass that asks for it.
 * Button, field and scroll bar build their parts in OnCreated, and their Show relies on these.
 * What the player does between two passes only sets a flag, which the next Show reads and resets.
 */
namespace Yorunami.Engine;

/// <summary>The ordinary control behind one immediate-mode control.</summary>
internal abstract class GuiWidget : Component
{
    /// <summary>The latest pass that has asked for the control. Passes are numbered from 1.</summary>
    public int LastPass { get; set; }

    public static T Make<T>(SceneObject canvas, Rect place) where T : GuiWidget, new()
    {
        var owner = new SceneObject(typeof(T).Name, canvas);
        var transform = owner.Transform;
        // Anchors and pivot are the upper left corner, since y points up here. So a place at (10,
        // 20) gets the position (10, -20).
        transform.AnchorMin = transform.AnchorMax = transform.Pivot = Vector2.UnitY;
        transform.AnchoredPosition = new Vector2(place.X, -place.Y);
        transform.Size = place.Size;
        // Comes last, because OnCreated of a button or a field works out its margin from the width
        // set above.
        return owner.Add<T>();
    }

    protected T AddPart<T>(Vector2 inset) where T : Graphic, new()
    {
        var part = new SceneObject(typeof(T).Name, Owner);
        part.Transform.FillParent();
        part.Transform.SetOffsets(inset, -inset);
        return part.Add<T>();
    }
}

internal sealed class GuiFill : GuiWidget
{
    public void Show(Color color) => Owner.GetOrAdd<Image>().Color = color;
}

internal sealed class GuiLabel : GuiWidget
{
    public float Show(string words, TextStyle style, Color tint)
    {
        var text = Owner.GetOrAdd<Text>();
        text.Value = words;
        text.Style = style;
        // Must follow the style, whose setter may replace the colour with the style's own.
        text.Color = style.Color * tint;
        return text.PreferredHeight;
    }
}

internal sealed class GuiButton : GuiWidget
{
    private const float TintShare = 0.5f;

    private Image face = null!;
    private Text label = null!;
    private bool wasClicked;

    public bool Show(string caption, TextStyle style, Color tint)
    {
        label.Value = caption;
        label.Style = style;

        // Only the face is tinted, since a dark tint would make the caption unreadable.
        face.Color = tint == Color.White ? GuiSkin.Face : Color.Lerp(GuiSkin.Face, tint, TintShare);

        var clicked = wasClicked;
        // Reset at once, so that only one pass returns true for a click.
        wasClicked = false;
        return clicked;
    }

    protected override void OnCreated()
    {
        Owner.Add<TouchArea>();
        face = AddPart<Image>(Vector2.One);
        // A width of 150 gives a margin of 5, and from 360 on it stays 12.
        var sideMargin = Math.Min(Transform.Width / 30, 12);
        label = AddPart<Text>(new Vector2(sideMargin, 1));

        // In a tool, two quick clicks both count. They place two figures, or add two rows.
        var button = Owner.Add<Button>();
        button.TakesEveryPress = true;
        button.Clicked.Add(() => wasClicked = true);
    }
}

internal sealed class GuiField : GuiWidget
{
    private InputField field = null!;
    private bool wasEdited;

    public string Show(string text, bool wraps)
    {
        if (field.Label!.Style.Wrap != wraps) field.Label.Style = field.Label.Style with { Wrap = wraps };
        // What the player typed since the last pass wins over the caller's text. The caller must
        // hand the returned text back in the next pass, or its old text replaces the edit here.
        if (!wasEdited && field.Text != text) field.SetSilently(text);
        wasEdited = false;
        return field.Text;
    }

    protected override void OnCreated()
    {
        AddPart<Image>(Vector2.One).Color = GuiSkin.FieldGround;
        field = Owner.Add<InputField>();
        // A width of 400 gives 10. Below 160 the margin stays 4, and above 560 it stays 14.
        var sideMargin = Math.Clamp(Transform.Width / 40, 4, 14);
        field.Label = AddPart<FieldText>(new Vector2(sideMargin, 1));
        field.Label.Style = GuiSkin.Label with { Color = GuiSkin.FieldInk, ShrinkToFit = false };
        field.Changed.Add(_ => wasEdited = true);
    }
}

internal sealed class GuiScrollBar : GuiWidget
{
    private ScrollBar bar = null!;
    private bool wasMoved;

    public float Show(float value, float thumb)
    {
        bar.Size = thumb;
        // After a move, the caller's value is still the old one, so the bar keeps its own and
        // returns it.
        if (!wasMoved) bar.SetSilently(value);
        wasMoved = false;
        return bar.Value;
    }

    protected override void OnCreated()
    {
        Owner.Add<Image>().Color = GuiSkin.Track;
        var thumb = AddPart<Image>(new Vector2(3));
        thumb.Color = GuiSkin.FaintInk;
        bar = Owner.Add<ScrollBar>();
        bar.Handle = thumb.Transform;
        bar.Direction = TrackDirection.Downwards;
        bar.Changed.Add(_ => wasMoved = true);
    }
}
