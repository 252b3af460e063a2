namespace Yorunami.Client;

/// <summary>Shows a unit's figure on a screen. The figure's feet are where this object is.</summary>
public sealed class FigureStand : Component
{
    private const float WidestLean = 30;

    private Unit3DModel? model, earlier;
    private float restingHeadX;

    /// <summary>The table's record of the figure, or null if none is shown.</summary>
    public MUnitStructureList? Shown { get; private set; }

    /// <summary>
    /// The figure's height. Like <see cref="Widest"/>, <see cref="Facing"/> and <see cref="IsBust"/>, it takes effect with the
    /// next <see cref="Show"/>.
    /// </summary>
    public float Height { get; set; } = 400;

    /// <summary>The largest width. A figure that would be wider is made smaller as a whole.</summary>
    public float Widest { get; set; } = float.MaxValue;

    /// <summary>1 looks to the right, −1 to the left.</summary>
    public int Facing { get; set; } = 1;

    /// <summary>
    /// Whether only the upper half of the figure is seen. Then the figure is moved sideways, so that its head is in the middle,
    /// and not its feet.
    /// </summary>
    public bool IsBust { get; set; }

    /// <summary>
    /// The largest scale at which the screen shows this object. The figure is painted for this scale, so that it stays sharp.
    /// </summary>
    public float Magnification
    {
        get;
        set
        {
            field = value;
            Paint();
        }
    } = 1;

    public Color Tint
    {
        get;
        set
        {
            field = value;
            model?.Figure.Tint = value;
        }
    } = Color.White;

    /// <summary>
    /// The greatest height at which the top of the figure is shown. If the figure jumps higher, it is moved down as a whole.
    /// </summary>
    public float HighestTop { get; set; } = float.MaxValue;

    public float HeadHeight => PlaceOf("head").Y;

    /// <summary>
    /// Shows another figure, or none. The new figure is painted first, which takes a few frames. Until then, the earlier figure
    /// stays.
    /// </summary>
    public void Show(MUnitStructureList? structure)
    {
        if (structure == Shown) return;

        // If an earlier figure is still there, the present figure hasn't been painted yet. Then the earlier figure stays, and the
        // present one is removed.
        if (earlier == null) earlier = model;
        else model?.Owner.Destroy();
        Shown = structure;
        model = UserModelManager.InitUnitModel(Owner, structure, Vector3.Zero, Vector3.One, isUiModel: true);
        var figure = model?.Figure;
        var sheet = figure?.Art?.Sheet;
        if (figure is null || sheet is null)
        {
            RemoveEarlier();
            return;
        }

        var scale = Math.Min(Height / sheet.Height, Widest / (2 * sheet.HalfWidth));
        figure.Transform.LocalScale = new Vector3(scale);
        figure.Transform.LocalAngles = UserModelManager.SeenFromFront;
        figure.Facing = Facing;
        figure.MayComeLate = true;
        figure.Tint = Tint;
        restingHeadX = IsBust ? RestingHeadXOf(figure) : 0;
        Paint();
        if (figure.IsPainted) RemoveEarlier();
    }

    /// <summary>Repeats an animation until another one is played.</summary>
    public void Keep(string state) => model?.Figure.Animator.Keep(state);

    /// <summary>Plays an animation once. Then the figure rests again.</summary>
    public void Play(string state) => model?.Play(state);

    protected override void OnLateFrame()
    {
        if (earlier != null && model is { Figure.IsPainted: true }) RemoveEarlier();

        var mustBePlaced = IsBust || HighestTop < float.MaxValue;
        if (model == null || !mustBePlaced) return;

        var place = model.Transform.LocalPosition;
        var crownHeight = PlaceOf("crown").Y - place.Y;
        var x = IsBust ? PlaceOfBust(place.X) : 0;
        model.Transform.LocalPosition = place with { X = x, Y = Math.Min(HighestTop - crownHeight, 0) };
    }

    // Where a bust must stand, so that its head is in the middle while it rests, and never leans too far to the side.
    private float PlaceOfBust(float presentPlace)
    {
        var lean = PlaceOf("head").X - presentPlace - restingHeadX;
        var excessLean = lean - Math.Clamp(lean, -WidestLean, WidestLean);
        return -restingHeadX - excessLean;
    }

    private float RestingHeadXOf(Figure figure)
    {
        figure.Animator.Sample(figure.Animator.RestState, 0);
        return Transform.ToLocal(figure.Point("head")).X;
    }

    private Vector3 PlaceOf(string point) => model == null ? default : Transform.ToLocal(model.Figure.Point(point));

    private void RemoveEarlier()
    {
        earlier?.Owner.Destroy();
        earlier = null;
    }

    private void Paint()
    {
        if (model?.Figure is { } figure) figure.Prepare(figure.Transform.LocalScale.Y * Magnification);
    }
}
