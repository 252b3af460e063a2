namespace Yorunami.Client;

// The shelves and the close look share one list and one figure: the list shrinks to a strip while the figure comes forward.
public sealed partial class UnitAttributeUI
{
    private const float LookSeconds = 0.3f;
    private const int DiscTab = 1;

    private static readonly ListShape Shelves = new(new Rect(318, 109, 818, 531), 6, 112, new Vector2(16, 26));
    private static readonly ListShape Strip = new(new Rect(0, 66, 112, 486), 1, 84, new Vector2(10, 8));
    private static readonly Spot OnStage = new(new Vector2(158, 470), 1);

    // Any larger, and the figure would need the next painting, of twice the pixels.
    private static readonly Spot CloseUp = new(new Vector2(342, 816), 1.88f), WholeCreature = new(new Vector2(330, 456), 0.92f);

    /// <summary>What only one of the two looks has.</summary>
    [Wired] public List<SceneObject> onShelves = [], upClose = [];

    [Wired] public SceneObject attributeTabPanel = null!, descTabPanel = null!;
    [Wired] public Image place = null!;

    /// <summary>The picture of the place where each race is at home, from the first race on.</summary>
    public List<string> places = [];

    private bool beginsClosely;
    private int firstTab;
    private Tween? stepping;

    public bool IsClose { get; private set; }

    public void ShowClosely(UserUnitData unit)
    {
        beginsClosely = true;
        if (Owner.IsActive) SetLook(close: true, seconds: 0);
        SetData(unit);
    }

    public void ShowDiscs(UserUnitData unit)
    {
        tabs.Select(firstTab = DiscTab);
        ShowClosely(unit);
    }

    private static Spot SpotOf(UserUnitData unit, bool close) => !close ? OnStage : unit.IsOnlyMaterial ? WholeCreature : CloseUp;

    private void GoCloser()
    {
        UiSound.Tap();
        if (oldData is not null) StartRoutine(ComeForward(oldData));
    }

    // The large figure is painted while it walks.
    private IEnumerable<Wait> ComeForward(UserUnitData unit)
    {
        stage.ModelCont.Magnification = SpotOf(unit, close: true).Scale;
        while (!IsPlaceReady(unit)) yield return Wait.NextFrame;
        SetLook(close: true, LookSeconds);
    }

    private void GoToShelves()
    {
        UiSound.Cancel();
        beginsClosely = false;
        SetLook(close: false, LookSeconds);
    }

    // Back is the way that the player came.
    private void GoBack()
    {
        if (IsClose && !beginsClosely) GoToShelves();
        else Close();
    }

    private void SetLook(bool close, float seconds)
    {
        IsClose = close;
        foreach (var part in onShelves) part.SetActive(!close);
        foreach (var part in upClose) part.SetActive(close);
        ShowTab();
        Shape(close ? Strip : Shelves);
        if (oldData is not null) PlaceFigure(oldData, seconds);
    }

    private void ShowTab()
    {
        attributeTabPanel.SetActive(IsClose && tabs.Current == 0);
        descTabPanel.SetActive(IsClose && tabs.Current == DiscTab);
        if (descTabPanel.ActiveSelf) PrepareDiscPanel();
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
    }

    private void Shape(ListShape shape)
    {
        var list = unitList.Transform;
        (list.Size, list.AnchoredPosition) = (shape.Area.Size, shape.Area.Min * new Vector2(1, -1));

        // Shown anew, it slides in, and its icons take their new size.
        unitList.Owner.SetActive(false);
        unitList.Reshape(shape.Columns, new Vector2(shape.Cell), shape.Gap);
        unitList.Owner.SetActive(true);
        unitList.Reveal(besideSold ?? oldData);
    }

    private void ShowModel(UserUnitData unit)
    {
        if (stage.ModelCont.Shown != unit.structureData) stage.ModelCont.Show(null);
        stage.ModelCont.Magnification = SpotOf(unit, IsClose).Scale;
        stage.Show(unit);
        PlaceFigure(unit, seconds: 0);
    }

    private void PlaceFigure(UserUnitData unit, float seconds)
    {
        if (IsClose) ShowPlace(unit);
        var (figure, spot) = (stage.Transform, SpotOf(unit, IsClose));
        var (from, fromScale) = (figure.AnchoredPosition, figure.LocalScale.X);
        stepping?.Kill();
        Step(seconds > 0 ? 0 : 1);
        if (seconds > 0) stepping = Tween.Number(this, 0, 1, seconds, Step).Eased(Ease.OutQuad);

        void Step(float share)
        {
            figure.AnchoredPosition = Vector2.Lerp(from, spot.Feet * new Vector2(1, -1), share);
            figure.LocalScale = new Vector3(float.Lerp(fromScale, spot.Scale, share));
            place.Alpha = share;
        }
    }

    private void ShowPlace(UserUnitData unit) => place.Sprite = PlaceOf(unit);

    private bool IsPlaceReady(UserUnitData unit) => PlaceOf(unit)?.Texture.Prepare() ?? true;

    private Sprite? PlaceOf(UserUnitData unit) =>
        Resources.Find<Sprite>(places.ElementAtOrDefault((unit.mUnitData?.mUnitAttributeId ?? 0) - 1) ?? places[^1]);

    /// <param name="Area">From the upper left of the page.</param>
    private sealed record ListShape(Rect Area, int Columns, float Cell, Vector2 Gap);

    private sealed record Spot(Vector2 Feet, float Scale);
}
