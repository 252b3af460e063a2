namespace Yorunami.Client;

/// <summary>
/// What the guide points at. It may move, come late, or be built anew, so its place is asked for in every frame.
/// </summary>
public sealed class GuideTarget
{
    private readonly string? path;
    private readonly Rect? fixedArea;

    public GuideTarget(Transform control) => Control = control;

    /// <param name="path">Leads down from the UI container.</param>
    public GuideTarget(string path) => this.path = path;

    /// <param name="area">In canvas units, from the middle of the screen.</param>
    public GuideTarget(Rect area) => fixedArea = area;

    public Transform? Control
    {
        get
        {
            if (path is not null && field?.Owner is not { IsActive: true }) field = TutorialView.Find(path);
            return field == null ? null : field;
        }
    }

    /// <summary>In canvas units, from the middle of the screen. None while the control is not shown.</summary>
    public Rect? Area => fixedArea ?? (Control is { Owner.IsActive: true } control ? OnCanvas(control.ScreenRect) : null);

    /// <summary>The same, also for a mark that is not lit yet on something that is shown.</summary>
    public Rect? Place => Control is { Owner.Parent.IsActive: true } control ? OnCanvas(control.ScreenRect) : fixedArea;

    private static Rect OnCanvas(Rect onScreen) => Rect.Between(
        (onScreen.Min - Screen.Size / 2) / Canvas.ScreenScale, (onScreen.Max - Screen.Size / 2) / Canvas.ScreenScale);
}
