namespace Yorunami.Client;

// Two of the screen's three looks: the shelves with all units, and the close look at one of them. They share the list and the
// figure. In the close look the list is a narrow strip, and the figure is large.
public sealed partial class UnitAttributeUI
{
    private const float LookSeconds = 0.3f;
    private const int DiscTab = 1;

    private static readonly ListShape Shelves =
        new(Area: new Rect(318, 109, 818, 531), Columns: 6, Cell: 112, Gap: new Vector2(16, 26));

    private static readonly ListShape Strip =
        new(Area: new Rect(0, 66, 112, 486), Columns: 1, Cell: 84, Gap: new Vector2(10, 8));

    private static readonly Spot BesideShelves = new(new Vector2(158, 470), 1);

    // At a larger scale, the figure would have to be painted in the next size, which has twice as many pixels.
    private static readonly Spot CloseUp = new(new Vector2(342, 816), 1.88f);

    // Creatures are only materials for other units, and are shown whole.
    private static readonly Spot WholeCreature = new(new Vector2(330, 456), 0.92f);

    [Wired] public List<SceneObject> onShelves = [], upClose = [];

    /// <summary>The two tabs of the close look: the unit's stats and skills, and its discs.</summary>
    [Wired] public SceneObject attributeTabPanel = null!, descTabPanel = null!;

    /// <summary>The background of the close look: the place where the unit is at home.</summary>
    [Wired] public Image place = null!;

    /// <summary>The paths of the backgrounds, one for each race of units.</summary>
    public List<string> places = [];

    private bool openedClosely;
    private int firstTab;
    private Tween? stepping;

    public bool IsInCloseLook { get; private set; }

    private FigureStand UnitFigure => stage.ModelCont;

    public void ShowClosely(UserUnitData unit)
    {
        openedClosely = true;
        if (Owner.IsActive) SetLook(close: true, seconds: 0);
        SetData(unit);
    }

    public void ShowDiscs(UserUnitData unit)
    {
        // firstTab is for a screen that is just opening, and the call for one that is already open.
        firstTab = DiscTab;
        tabs.Select(DiscTab);
        ShowClosely(unit);
    }

    private static Spot SpotOf(UserUnitData unit, bool close)
    {
        if (!close) return BesideShelves;
        return unit.IsOnlyMaterial ? WholeCreature : CloseUp;
    }

    private void GoCloser()
    {
        UiSound.Tap();
        if (oldData is { } shown) StartRoutine(ComeForward(shown));
    }

    // The figure is painted in its large size from the start, so that it is ready when it gets there.
    private IEnumerable<Wait> ComeForward(UserUnitData unit)
    {
        UnitFigure.Magnification = SpotOf(unit, close: true).Scale;
        while (!IsBackgroundReady(unit)) yield return Wait.NextFrame;
        SetLook(close: true, LookSeconds);
    }

    private void GoToShelves()
    {
        UiSound.Cancel();
        openedClosely = false;
        SetLook(close: false, LookSeconds);
    }

    private void GoBack()
    {
        if (IsInCloseLook && !openedClosely) GoToShelves();
        else Close();
    }

    private void SetLook(bool close, float seconds)
    {
        IsInCloseLook = close;
        foreach (var part in onShelves) part.SetActive(!close);
        foreach (var part in upClose) part.SetActive(close);
        ShowTab();
        Shape(close ? Strip : Shelves);
        if (oldData is not null) PlaceFigure(oldData, seconds);
    }

    private void ShowTab()
    {
        attributeTabPanel.SetActive(IsInCloseLook && tabs.Current == 0);
        descTabPanel.SetActive(IsInCloseLook && tabs.Current == DiscTab);
        if (descTabPanel.ActiveSelf) PrepareDiscPanel();
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
    }

    private void Shape(ListShape shape)
    {
        var list = unitList.Transform;
        list.Size = shape.Area.Size;

        // The places here are counted downwards, but those of a transform upwards.
        list.AnchoredPosition = shape.Area.Min * new Vector2(1, -1);

        // When the list is shown anew, it slides in, and its icons take their new size.
        unitList.Owner.SetActive(false);
        unitList.Reshape(shape.Columns, new Vector2(shape.Cell), shape.Gap);
        unitList.Owner.SetActive(true);
        unitList.Centre(besideSold ?? oldData);
    }

    private void ShowModel(UserUnitData unit)
    {
        // The figure of the previous unit has to go first, or it would be painted once more for the new scale.
        if (UnitFigure.Shown != unit.structureData) UnitFigure.Show(null);

        UnitFigure.Magnification = SpotOf(unit, IsInCloseLook).Scale;
        stage.Show(unit);
        PlaceFigure(unit, seconds: 0);
    }

    private void PlaceFigure(UserUnitData unit, float seconds)
    {
        if (IsInCloseLook) place.Sprite = BackgroundOf(unit);
        var spot = SpotOf(unit, IsInCloseLook);
        var figure = stage.Transform;
        var from = figure.AnchoredPosition;
        var fromScale = figure.LocalScale.X;
        stepping?.Kill();
        if (seconds == 0)
        {
            Step(1);
            return;
        }

        Step(0);
        stepping = Tween.Number(this, 0, 1, seconds, Step).Eased(Ease.OutQuad);

        void Step(float share)
        {
            figure.AnchoredPosition = Vector2.Lerp(from, spot.Feet * new Vector2(1, -1), share);
            figure.LocalScale = new Vector3(float.Lerp(fromScale, spot.Scale, share));
            place.Alpha = share;
        }
    }

    // Whether the background can be drawn without a wait. The first call starts to read its picture.
    private bool IsBackgroundReady(UserUnitData unit) => BackgroundOf(unit)?.Texture.StartDecoding() ?? true;

    private Sprite? BackgroundOf(UserUnitData unit)
    {
        // The last background also serves for races that have none of their own.
        var race = unit.mUnitData?.mUnitAttributeId ?? 0;
        return Resources.Find<Sprite>(places.ElementAtOrDefault(race - 1) ?? places[^1]);
    }

    // Area: The place on the page, from its upper left corner.
    private sealed record ListShape(Rect Area, int Columns, float Cell, Vector2 Gap);

    private sealed record Spot(Vector2 Feet, float Scale);
}
