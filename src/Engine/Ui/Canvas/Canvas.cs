namespace Yorunami.Engine;

/// <summary>
/// The root of a user interface. It covers the screen, has its origin in the centre, and draws and takes touches in tree order.
/// </summary>
public sealed class Canvas : Component
{
    public const float Width = 1136;
    public const float UnitsPerWorldUnit = 100;

    /// <summary>
    /// The size of every canvas. Its height follows from the screen's proportion, which stays the same whatever size the window
    /// has.
    /// </summary>
    public static Vector2 Size => Screen.Size / ScreenScale;

    /// <summary>How many screen units a canvas unit has.</summary>
    public static float ScreenScale => Screen.Size.X / Width;

    /// <summary>Whether the canvas is drawn above all cameras. Otherwise it is drawn with the UI camera.</summary>
    public bool IsOverlay { get; set; }

    /// <summary>The canvas's place among the overlays, or among the others: higher numbers lie on top.</summary>
    public int SortOrder { get; set; }

    public bool TakesTouches { get; set; } = true;

    internal static Matrix3x2 WorldToScreen =>
        Matrix3x2.CreateScale(UnitsPerWorldUnit * ScreenScale) * Matrix3x2.CreateTranslation(Screen.Size / 2);

    private static CanvasStack Stack => Host.Service<CanvasStack>();

    public static Canvas? Of(SceneObject member) => member.GetInParents<Canvas>();

    public static void DrawBelowOverlays(Painter painter) => Stack.Draw(painter, overlays: false);

    public static void DrawOverlays(Painter painter) => Stack.Draw(painter, overlays: true);

    protected override void OnCreated()
    {
        // A canvas within another one is there for its own place in the order. It doesn't have to cover the screen.
        if (Owner.Parent is { } parent && Of(parent) != null) return;

        Transform.AnchorMin = Transform.AnchorMax = Transform.Pivot = new Vector2(0.5f);
        Transform.LocalPosition = Vector3.Zero;
        Transform.LocalScale = new Vector3(1 / UnitsPerWorldUnit);
        Transform.Size = Size;
    }

    protected override void OnEnabled() => Stack.Add(this);

    protected override void OnDisabled() => Stack.Remove(this);
}
