namespace Yorunami.Client;

/// <summary>
/// The thing at which a guide points: a control, or an area of the screen. A control may move, appear late or be made anew. So
/// its place is read again in every frame.
/// </summary>
public sealed class GuideTarget
{
    private readonly string? path;
    private readonly Rect? fixedArea;

    public GuideTarget(Transform control) => Control = control;

    /// <param name="path">The path of a control below the UI container.</param>
    public GuideTarget(string path) => this.path = path;

    /// <param name="area">An area in canvas units, from the middle of the screen.</param>
    public GuideTarget(Rect area) => fixedArea = area;

    /// <summary>The control, or null if there is none or it hasn't been made yet.</summary>
    public Transform? Control
    {
        get
        {
            // A control that isn't shown is looked up again, because another one may have taken its place.
            if (path is not null && field?.Owner is not { IsActive: true }) field = TutorialView.Find(path);

            // A destroyed control equals null, but isn't null for the callers' patterns.
            return field == null ? null : field;
        }
    }

    /// <summary>
    /// The target's area in canvas units, from the middle of the screen. It is null while the control isn't shown.
    /// </summary>
    public Rect? Area => Control is { Owner.IsActive: true } control ? OnCanvas(control.ScreenRect) : fixedArea;

    /// <summary>
    /// The target's area like <see cref="Area"/>, but also for a control that is hidden itself while its parent is shown. The
    /// guide needs this to speak of marks that light up only later, such as the light of a full energy bar.
    /// </summary>
    public Rect? AreaEvenIfHidden =>
        Control is { Owner.Parent.IsActive: true } control ? OnCanvas(control.ScreenRect) : fixedArea;

    private static Rect OnCanvas(Rect onScreen) => Rect.Between(
        (onScreen.Min - Screen.Size / 2) / Canvas.ScreenScale, (onScreen.Max - Screen.Size / 2) / Canvas.ScreenScale);
}
