namespace Yorunami.Client;

/// <summary>A unit's figure on the canvas, with its feet on this object.</summary>
public sealed class FigureStand : Component
{
    /// <summary>How far the head of a figure that is seen to the waist may leave its place.</summary>
    private const float WidestLean = 30;

    private Unit3DModel? model, leaving;

    public MUnitStructureList? Shown { get; private set; }

    public float Height { get; set; } = 400;

    /// <summary>A figure that would be wider than this is made smaller.</summary>
    public float Widest { get; set; } = float.MaxValue;

    /// <summary>1 looks to the right, −1 to the left.</summary>
    public int Facing { get; set; } = 1;

    /// <summary>For a figure that is seen to the waist: its head is over this object, wherever its feet are.</summary>
    public bool IsBust { get; set; }

    /// <summary>How much the stand is scaled up, or is about to be: the figure is painted once for that size.</summary>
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

    /// <summary>However it jumps, its hat comes no higher: for a figure that is seen to the waist.</summary>
    public float HighestHat { get; set; } = float.MaxValue;

    /// <summary>How high its head is now, as it breathes.</summary>
    public float HeadHeight => PlaceOf("head").Y;

    /// <summary>
    /// Builds and paints the figure, unless it stands here already; until it can be seen the one before stays. None leaves the
    /// stand empty.
    /// </summary>
    public void Show(MUnitStructureList? structure)
    {
        if (structure == Shown) return;
        if (leaving == null) leaving = model;
        else model?.Owner.Destroy();
        Shown = structure;
        model = UserModelManager.InitUnitModel(Owner, structure, Vector3.Zero, Vector3.One, isUiModel: true);
        if (model?.Figure is not { Art.Sheet: { } sheet } figure)
        {
            LetGo();
            return;
        }

        var scale = Math.Min(Height / sheet.Height, Widest / (2 * sheet.HalfWidth));
        figure.Transform.LocalScale = new Vector3(scale);
        figure.Transform.LocalAngles = new Vector3(0, 180, 0);
        (figure.Facing, figure.MayComeLate, figure.Tint) = (Facing, true, Tint);
        if (IsBust) PutHeadInMiddle(figure);
        Paint();
        if (figure.IsPainted) LetGo();
    }

    public void Keep(string state) => model?.Figure.Animator.Keep(state);

    /// <summary>One pass, then the figure rests again.</summary>
    public void Play(string state) => model?.Play(state);

    protected override void OnLateFrame()
    {
        if (leaving != null && model is { Figure.IsPainted: true }) LetGo();
        if (model == null || !(IsBust || HighestHat < float.MaxValue)) return;
        var place = model.Transform.LocalPosition;
        var (lean, crown) = (PlaceOf("head").X - place.X, PlaceOf("crown").Y - place.Y);
        model.Transform.LocalPosition =
            place with { X = IsBust ? Math.Clamp(lean, -WidestLean, WidestLean) - lean : 0, Y = Math.Min(HighestHat - crown, 0) };
    }

    private void PutHeadInMiddle(Figure figure)
    {
        figure.Animator.Sample(figure.Animator.RestState, 0);
        figure.Transform.LocalPosition -= new Vector3(Transform.ToLocal(figure.Point("head")).X, 0, 0);
    }

    private Vector3 PlaceOf(string point) => model == null ? default : Transform.ToLocal(model.Figure.Point(point));

    private void LetGo()
    {
        leaving?.Owner.Destroy();
        leaving = null;
    }

    private void Paint() => model?.Figure.Prepare(model.Transform.LocalScale.Y * Magnification);
}
