namespace Yorunami.Engine;

/// <summary>
/// Immediate-mode controls. Rectangles count from the canvas's upper left, y down. A control is known by its kind and its
/// rectangle: behind it stands an ordinary one, which lives for as long as every pass asks for it.
/// </summary>
public sealed class Gui
{
    private const int AboveAllCanvases = 1000;

    private readonly Dictionary<(Type Kind, Rect Place, int Repetition), GuiWidget> widgets = [];
    private SceneObject? canvas;
    private int pass = 1, asked;

    /// <summary>Tints the controls that follow. Every pass begins with white.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>A plain surface that keeps touches from what lies behind.</summary>
    public void Fill(Rect place, Color color) => Take<GuiFill>(place).Show(color * Color);

    /// <param name="opacity">Below 1, what lies behind can be watched.</param>
    public void Box(Rect place, string title, float opacity = 1)
    {
        Fill(place, GuiSkin.Panel.WithAlpha(opacity));
        Label(place with { Height = GuiSkin.TitleHeight }, title, GuiSkin.Centred);
    }

    /// <returns>The height that the text needs.</returns>
    public float Label(Rect place, string text, TextStyle? style = null) =>
        Take<GuiLabel>(place).Show(text, style ?? GuiSkin.Label, Color);

    /// <returns>It was clicked since the last pass.</returns>
    public bool Button(Rect place, string caption, TextStyle? style = null) =>
        Take<GuiButton>(place).Show(caption, style ?? GuiSkin.Centred, Color);

    /// <returns>The text, with what was typed since the last pass.</returns>
    public string TextField(Rect place, string text) => Take<GuiField>(place).Show(text, wraps: false);

    /// <inheritdoc cref="TextField"/>
    public string TextArea(Rect place, string text) => Take<GuiField>(place).Show(text, wraps: true);

    /// <returns>The index of the cell that was clicked, else <paramref name="selected"/>.</returns>
    public int SelectionGrid(Rect place, int selected, IReadOnlyList<string> cells, int columns)
    {
        var (tint, chosen) = (Color, selected);
        var size = place.Size / new Vector2(columns, MathF.Ceiling(cells.Count / (float)columns));
        for (var i = 0; i < cells.Count; i++)
        {
            Color = i == selected ? GuiSkin.Accent : tint;
            var cell = new Rect(place.X + i % columns * size.X, place.Y + i / columns * size.Y, size.X, size.Y);
            if (Button(cell, cells[i])) chosen = i;
        }
        Color = tint;
        return chosen;
    }

    /// <param name="value">From 0 at the top to 1.</param>
    /// <param name="thumb">The share of the track that the thumb covers.</param>
    public float VerticalScrollBar(Rect place, float value, float thumb) => Take<GuiScrollBar>(place).Show(value, thumb);

    internal void EndPass()
    {
        if (asked == 0) Clear();
        else if (asked < widgets.Count) DropUnasked();
        (pass, asked, Color) = (pass + 1, 0, Color.White);
    }

    internal void Clear()
    {
        if (canvas != null) canvas.Destroy();
        canvas = null;
        widgets.Clear();
    }

    private T Take<T>(Rect place) where T : GuiWidget, new()
    {
        if (canvas == null) NewCanvas();

        var key = (Kind: typeof(T), Place: place, Repetition: 0);
        GuiWidget? widget;
        while (widgets.TryGetValue(key, out widget) && widget.LastPass == pass) key.Repetition++;
        widget ??= widgets[key] = GuiWidget.Make<T>(canvas!, place);
        widget.LastPass = pass;
        if (!ReferenceEquals(canvas!.Children[asked], widget.Owner)) widget.Owner.SiblingIndex = asked;
        asked++;
        return (T)widget;
    }

    private void NewCanvas()
    {
        canvas = new SceneObject(nameof(Gui));
        canvas.Keep();
        var surface = canvas.Add<Canvas>();
        (surface.IsOverlay, surface.SortOrder) = (true, AboveAllCanvases);
    }

    private void DropUnasked()
    {
        foreach (var (key, widget) in widgets)
        {
            if (widget.LastPass == pass) continue;
            widgets.Remove(key);
            widget.Owner.Destroy();
        }
    }
}
