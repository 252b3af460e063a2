namespace Yorunami.Client;

/// <summary>
/// A developers' tool that shows the figure of a row of the structure table, with its HP bars, and lets one edit the row. The
/// changes aren't saved.
/// </summary>
public sealed class UnitEditScript : Component
{
    public const string csvPath = "MasterCsvs/Unit/m_unit_structure_list";

    private static readonly PerHost<Dictionary<RecordKey, MUnitStructureList>> Structures = new(() => []);

    public SceneObject modelCont = null!;
    public Camera? nowCamera;
    [Wired] public InputField idInputField = null!;
    [Wired] public Image friendHpBar = null!, enemyHpBar = null!, touchBox = null!;
    [Wired] public ModelPramPanel mainPanel = null!;
    [Wired] public List<ModelPramPanel> childPanelList = [];

    public static Dictionary<RecordKey, MUnitStructureList> unitStructureListHashtable => Structures.Value;

    /// <summary>The size of the box in which the figure can be touched, in world units.</summary>
    public float width { get; private set; }
    public float height { get; private set; }

    public Unit3DModel? unit3DModel { get; private set; }

    public BoxCollider? boxCollider { get; private set; }

    /// <summary>Reads the structure table. Despite the name, this has nothing to do with effects.</summary>
    public void initEffectData() => Structures.Value = DevTool.ReadPlainTable<MUnitStructureList>(csvPath);

    /// <summary>Shows the figure of the row whose id was typed.</summary>
    public void LoadCsvEvent()
    {
        mainPanel.Hide();
        childPanelList.ForEach(panel => panel.Hide());
        if (idInputField.Text.TypedInt() is not { } id || !unitStructureListHashtable.TryGetValue(id, out var record)) return;

        ShowModel(record);
        mainPanel.SetData(record, isChild: false);
        foreach (var (panel, part) in childPanelList.Zip(record.childItems)) panel.SetData(part, isChild: true);
    }

    public void InitHpBar()
    {
        if (boxCollider == null || unit3DModel == null) return;

        Place(friendHpBar, unit3DModel.BarAnchor(isFriend: true) ?? new Vector3(0, height, 0));
        Place(enemyHpBar, unit3DModel.BarAnchor(isFriend: false) ?? new Vector3(0, height, 0));

        void Place(Image bar, Vector3 anchor)
        {
            bar.Owner.SetActive(true);
            bar.Transform.AnchoredPosition = BattleWorldToUIPoint(boxCollider.Transform.Position + anchor);
        }
    }

    /// <summary>
    /// Where a battle would show a point of the world: its place seen from the screen's centre, in units of the reference screen.
    /// </summary>
    public Vector2 BattleWorldToUIPoint(Vector3 point)
    {
        if (nowCamera == null) return default;

        // A battle also uses whole pixels for the centre.
        var fromCentre = nowCamera.WorldToScreen(point).AsVector2() - Vector2.Truncate(Screen.Size / 2);
        return fromCentre / (Screen.Size / Screen.ReferenceSize);
    }

    /// <summary>Where a point of the world is on a canvas, seen from the screen's centre.</summary>
    public Vector3 WorldToScreenPoint(Vector3 point, Canvas canvas)
    {
        if (nowCamera == null) return default;
        var fromCentre = nowCamera.WorldToScreen(point) - new Vector3(Screen.Size / 2, 0);
        return fromCentre / (Screen.Size.X / canvas.Transform.Width);
    }

    protected override void OnStarted()
    {
        // In the game, the boot object sets this.
        SceneConstant.routineHost = Owner.Add<GameCoroutine>();
        initEffectData();
    }

    private void ShowModel(MUnitStructureList record)
    {
        modelCont.Transform.LocalAngles = UserModelManager.SeenFromFront;
        GameUtilTool.ClearChild(modelCont, isImmediate: true);
        var place = new Vector3(record.uiOffsetX, record.uiOffsetY, 0);
        unit3DModel = UserModelManager.InitUnitModel(modelCont, record, place, new Vector3(record.zoom), isUiModel: false);
        boxCollider = unit3DModel?.InitBoxCollider();
        if (unit3DModel == null) return;

        // As in a battle, a size of 0 in the table stands for the size of the figure.
        width = 2 * (record.radius > 0 ? record.radius : unit3DModel.Figure.HalfWidth);
        height = record.height > 0 ? record.height : unit3DModel.Figure.Height;
        ShowTouchBox(unit3DModel.Transform.Position);
        InitHpBar();
    }

    private void ShowTouchBox(Vector3 foot)
    {
        var lower = BattleWorldToUIPoint(foot - new Vector3(width / 2, 0, 0));
        var upper = BattleWorldToUIPoint(foot + new Vector3(width / 2, height, 0));
        touchBox.Owner.SetActive(true);
        touchBox.Transform.AnchoredPosition = (lower + upper) / 2;
        touchBox.Transform.Size = upper - lower;
    }
}
