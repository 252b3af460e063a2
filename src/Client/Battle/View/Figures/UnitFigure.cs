namespace Yorunami.Client;

/// <summary>
/// One unit on the stage. Its object stays on the formation's place and takes the touches; its body moves below it.
/// A unit without a model takes its time all the same.
/// </summary>
public sealed partial class UnitFigure : Component, IUnitFigure
{
    private const float LeastHalfWidth = 0.3f, TouchDepth = 0.1f;
    private const float WaistShare = 0.24f, HighestWaist = 0.42f, Breath = 0.06f;

    /// <summary>A hero's "over" floats above the hair.</summary>
    private const float CrownBelowOver = 0.08f;

    private SceneObject body = null!;
    private Figure figure = null!;
    private BoxCollider touchBox = null!;
    private BuffEffects buffs = null!;
    private Vector3? barAnchor;

    public DrawnStage Stage { get; private set; } = null!;
    public BattleHero Unit { get; private set; } = null!;

    public bool IsFriend => Unit.IsFriend;
    public bool IsBoss => Data.isBoss;
    public EElementalType Element => Data.elementalType;

    /// <summary>Friends look to the right.</summary>
    public int Facing => IsFriend ? 1 : -1;

    /// <summary>The unit has entered and is not down.</summary>
    public bool IsStanding => body.ActiveSelf && !isDown;

    public float Size => Transform.LocalScale.Y;

    public float Height { get; private set; } = 1;
    public float HalfWidth { get; private set; } = LeastHalfWidth;

    public Vector3 Home => Transform.Position;

    /// <summary>Where the feet are now.</summary>
    public Vector3 Ground => body.Transform.Position;

    /// <summary>Above the head: it rises with a leap, but stands still through breathing and crouching.</summary>
    public Vector3 Top => Ground + barAnchor ??
        Ground with { Y = Math.Max(isDown ? 0 : Ground.Y + Height * body.Transform.LocalScale.Y, PointOf("crown").Y - Breath) };

    public Vector3 TopAtRest => Home + barAnchor ?? Home with { Y = Height };

    public Vector3 Waist => Ground + new Vector3(0, Math.Min(Height * WaistShare, HighestWaist), 0);

    /// <summary>It takes up room: the player's units stay where they fall, the others dissolve.</summary>
    internal bool IsInSight => body.ActiveSelf && (!isDown || IsFriend);

    internal UnitVoice Voice { get; private set; } = null!;
    internal EffectStyle OwnStyle => new(Element, Facing, this);

    private UserUnitData Data => Unit.mUnitLogic.unitData;
    private FigureAnimator Animator => figure.Animator;

    public Vector3 PointOf(string name) => name == "crown"
        ? figure.Point("over") - new Vector3(0, figure.Art?.Sheet.Hero is null ? 0 : CrownBelowOver, 0)
        : figure.Point(name) with { Z = Ground.Z };

    public void ShowBuff(ShownBuff buff) => buffs.Add(buff);

    public void RemoveBuff(ShownBuff buff) => buffs.Remove(buff);

    public void FlashBuff(MAttachBuff buff) => buffs.Flash(buff);

    internal static UnitFigure Create(DrawnStage stage, BattleHero unit)
    {
        var created = unit.Owner.Add<UnitFigure>();
        (created.Stage, created.Unit) = (stage, unit);
        created.Voice = new UnitVoice(created.Data);
        created.buffs = new BuffEffects(created);
        created.BuildBody(created.Data.structureData);
        return created;
    }

    /// <summary>An effect begins on the unit.</summary>
    internal void NoteEffect(string effectName) => buffs.Note(effectName);

    protected override void OnLateFrame()
    {
        touchBox.Enabled = IsStanding || (body.ActiveSelf && Unit.isTarget);
        buffs.Follow();
        if (bossRing != null) bossRing.Transform.Position = Ground with { Y = 0 };
        FollowCondition();
        FollowLight();
    }

    protected override void OnDestroyed()
    {
        Stage.Forget(this);
        buffs.Clear();
        bossRing?.Owner.Destroy();
    }

    private void BuildBody(MUnitStructureList? structure)
    {
        body = new SceneObject("Body", Owner);
        body.SetActive(false);
        var model = UserModelManager.InitUnitModel(body, structure, Vector3.Zero, Vector3.One, isUiModel: false);
        figure = model != null ? model.Figure : body.Add<Figure>();
        (figure.Facing, figure.Aura) = (Facing, 0);
        Animator.Happened += OnClipEvent;
        Owner.Add<FigureShadow>().Figure = figure;
        if (model != null) Fit(model, structure!);

        touchBox = Owner.Add<BoxCollider>();
        touchBox.Size = new Vector3(2 * Math.Max(HalfWidth, LeastHalfWidth), Height, TouchDepth) / Size;
        touchBox.Centre = new Vector3(0, Height / 2, 0) / Size;
    }

    private void Fit(Unit3DModel model, MUnitStructureList structure)
    {
        model.Transform.LocalAngles = new Vector3(0, 180, 0);
        Height = structure.height > 0 ? structure.height * Size : figure.Height;
        HalfWidth = structure.radius > 0 ? structure.radius * Size : figure.HalfWidth;
        barAnchor = model.BarAnchor(IsFriend) * Size;
        var height = StageLens.NearestHeroHeight * structure.zoom * Size;
        figure.Prepare(height);
        if (IsFriend) figure.PrepareToGrow(height * CheerGrowth);

        // A close look that needs a still larger painting begins with this one.
        figure.MayComeLate = true;
    }
}
