namespace Yorunami.Engine;

/// <summary>
/// Controls in immediate mode: the caller asks for each of them in every pass. Behind each there is an ordinary control, which is
/// found again by its kind and its rectangle, and destroyed when a pass doesn't ask for it. Rectangles are measured from the
/// canvas's upper left corner, and y points down.
/// </summary>
public sealed class Gui
{
    private const int AboveAllCanvases = 1000;

    private readonly Dictionary<(Type Kind, Rect Place, int Repetition), GuiWidget> widgets = [];
    private SceneObject? canvas;
    private int pass = 1, controlsInPass;

    /// <summary>The colour that tints all following controls. Every pass begins with white.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Shows a plain surface, which also catches touches.</summary>
    public void Fill(Rect place, Color color) => Take<GuiFill>(place).Show(color * Color);

    public void Box(Rect place, string title, float opacity = 1)
    {
        Fill(place, GuiSkin.Panel.WithAlpha(opacity));
        Label(place with { Height = GuiSkin.TitleHeight }, title, GuiSkin.Centred);
    }

    /// <summary>Shows a text, and returns the height that it needs.</summary>
    public float Label(Rect place, string text, TextStyle? style = null) =>
        Take<GuiLabel>(place).Show(text, style ?? GuiSkin.Label, Color);

    /// <summary>Shows a button, and returns whether it was clicked since the last pass.</summary>
    public bool Button(Rect place, string caption, TextStyle? style = null) =>
        Take<GuiButton>(place).Show(caption, style ?? GuiSkin.Centred, Color);

    public string TextField(Rect place, string text) => Take<GuiField>(place).Show(text, wraps: false);

    public string TextArea(Rect place, string text) => Take<GuiField>(place).Show(text, wraps: true);

    /// <summary>
    /// Shows a grid of buttons, one of which is selected. Returns the index of the button that was clicked since the last pass,
    /// or else <paramref name="selected"/>.
    /// </summary>
    public int SelectionGrid(Rect place, int selected, IReadOnlyList<string> cells, int columns)
    {
        var tint = Color;
        var chosen = selected;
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

    /// <summary>Shows a scroll bar, and returns its value as the player has changed it since the last pass.</summary>
    /// <param name="value">The place of the thumb, from 0 at the top to 1 at the bottom.</param>
    /// <param name="thumb">The share of the track that the thumb covers.</param>
    public float VerticalScrollBar(Rect place, float value, float thumb) => Take<GuiScrollBar>(place).Show(value, thumb);

    internal void EndPass()
    {
        if (controlsInPass == 0) Clear();
        else if (controlsInPass < widgets.Count) DropUnasked();
        pass++;
        controlsInPass = 0;
        Color = Color.White;
    }

    internal void Clear()
    {
        if (canvas != null) canvas.Destroy();
        canvas = null;
        widgets.Clear();
    }

    // Returns the control at this place, and makes it if the last pass had none there. The canvas keeps its controls in the order
    // in which the present pass asks for them.
    private T Take<T>(Rect place) where T : GuiWidget, new()
    {
        if (canvas == null) NewCanvas();

        // The same place may have several controls of a kind in one pass, which are numbered.
        var key = (Kind: typeof(T), Place: place, Repetition: 0);
        GuiWidget? widget;
        while (widgets.TryGetValue(key, out widget) && widget.LastPass == pass) key.Repetition++;
        if (widget is null)
        {
            widget = GuiWidget.Make<T>(canvas!, place);
            widgets[key] = widget;
        }
        widget.LastPass = pass;
        if (!ReferenceEquals(canvas!.Children[controlsInPass], widget.Owner)) widget.Owner.SiblingIndex = controlsInPass;
        controlsInPass++;
        return (T)widget;
    }

    private void NewCanvas()
    {
        canvas = new SceneObject(nameof(Gui));

        // The controls stay when the scene changes.
        canvas.Keep();
        var surface = canvas.Add<Canvas>();
        surface.IsOverlay = true;
        surface.SortOrder = AboveAllCanvases;
    }

    private void DropUnasked()
    {
        foreach (var (key, widget) in widgets)
        {
            if (widget.LastPass == pass) continue;

            // A dictionary allows this also while its entries are enumerated.
            widgets.Remove(key);
            widget.Owner.Destroy();
        }
    }
}
