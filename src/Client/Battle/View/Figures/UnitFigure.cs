namespace Yorunami.Client;

/// <summary>
/// A unit as it is drawn on the stage. Its object stays on the unit's place in the formation and takes the touches; the body, a
/// child of that object, moves. A unit without a model can't be seen, but its actions take as long as those of other units.
/// </summary>
public sealed partial class UnitFigure : Component, IUnitFigure
{
    private const float LeastHalfWidth = 0.3f, TouchDepth = 0.1f;
    private const float WaistShareOfHeight = 0.24f, HighestWaist = 0.42f, Breath = 0.06f;
    private const float HeightAboveHair = 0.08f;

    private SceneObject body = null!;
    private Figure figure = null!;
    private BoxCollider touchBox = null!;
    private BuffEffects buffs = null!;

    // The place of the HP bar, seen from the unit's feet, or null if the bar is just above the unit's head.
    private Vector3? barAnchor;

    public DrawnStage Stage { get; private set; } = null!;
    public BattleHero Unit { get; private set; } = null!;

    public bool IsFriend => Unit.IsFriend;
    public bool IsBoss => Data.isBoss;
    public EElementalType Element => Data.elementalType;

    /// <summary>The direction in which the unit looks: 1 for a friend, who looks to the right, −1 for an enemy.</summary>
    public int Facing => IsFriend ? 1 : -1;

    /// <summary>Whether the unit has entered and is alive, as far as the player has seen.</summary>
    public bool IsStanding => body.ActiveSelf && !isDown;

    public float Size => Transform.LocalScale.Y;

    public float Height { get; private set; } = 1;
    public float HalfWidth { get; private set; } = LeastHalfWidth;

    public Vector3 Home => Transform.Position;

    public Vector3 Feet => body.Transform.Position;

    public Vector3 FloorBelow => Feet with { Y = 0 };

    public Vector3 Top
    {
        get
        {
            // The HP bar is always shown at the top. So if the unit has a place of its own for the bar, that is its top.
            if (barAnchor is { } anchor) return Feet + anchor;

            var usualTop = isDown ? 0 : Feet.Y + Height * body.Transform.LocalScale.Y;

            // In some poses the head is higher than usual. Breathing also lifts the head a little, but that mustn't count.
            var presentTop = BareHeadTop.Y - Breath;
            return Feet with { Y = Math.Max(usualTop, presentTop) };
        }
    }

    public Vector3 TopAtRest => barAnchor is { } anchor ? Home + anchor : Home with { Y = Height };

    public Vector3 Waist => Feet + new Vector3(0, Math.Min(Height * WaistShareOfHeight, HighestWaist), 0);

    /// <summary>
    /// Whether the unit can be seen on the stage, alive or not. Dead friends stay there, dead enemies dissolve.
    /// </summary>
    internal bool IsInSight => body.ActiveSelf && (!isDown || IsFriend);

    internal UnitVoice Voice { get; private set; } = null!;
    internal EffectStyle OwnStyle => new(Element, Facing, this);

    private UserUnitData Data => Unit.mUnitLogic.unitData;
    private FigureAnimator Animator => figure.Animator;

    private Vector3 BareHeadTop
    {
        get
        {
            // On a creature this point lies on the head, but on a hero a little above the hair.
            var isHero = figure.Art?.Sheet.Hero is not null;
            return figure.Point("over") - new Vector3(0, isHero ? HeightAboveHair : 0, 0);
        }
    }

    public Vector3 PointOf(string name)
    {
        // The figure's own "crown" is the top of its hat.
        if (name == "crown") return BareHeadTop;

        // A figure is flat, so all its points lie at the depth of its feet. This only takes off a rounding error.
        return figure.Point(name) with { Z = Feet.Z };
    }

    public void ShowBuff(ShownBuff buff) => buffs.Add(buff);

    public void RemoveBuff(ShownBuff buff) => buffs.Remove(buff);

    public void FlashBuff(MAttachBuff buff) => buffs.Flash(buff);

    internal static UnitFigure Create(DrawnStage stage, BattleHero unit)
    {
        var created = unit.Owner.Add<UnitFigure>();
        created.Stage = stage;
        created.Unit = unit;
        created.Voice = new UnitVoice(created.Data);
        created.buffs = new BuffEffects(created);
        created.BuildBody(created.Data.structureData);
        return created;
    }

    /// <summary>
    /// Remembers that an effect begins on the unit now, so that a buff doesn't show the same effect again at once.
    /// </summary>
    internal void NoteEffect(string effectName) => buffs.Note(effectName);

    protected override void OnLateFrame()
    {
        // A fallen unit can be touched only as a possible target, for a resurrection.
        touchBox.Enabled = IsStanding || (body.ActiveSelf && Unit.isTarget);
        buffs.Follow();
        if (bossRing != null) bossRing.Transform.Position = FloorBelow;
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
        figure.Facing = Facing;
        figure.Aura = 0;
        Animator.Happened += OnClipEvent;
        Owner.Add<FigureShadow>().Figure = figure;
        if (model != null) Fit(model, structure!);

        // The collider is scaled together with the figure, so it gets its measures without the scale.
        touchBox = Owner.Add<BoxCollider>();
        touchBox.Size = new Vector3(2 * Math.Max(HalfWidth, LeastHalfWidth), Height, TouchDepth) / Size;
        touchBox.Centre = new Vector3(0, Height / 2, 0) / Size;
    }

    private void Fit(Unit3DModel model, MUnitStructureList structure)
    {
        model.Transform.LocalAngles = UserModelManager.SeenFromFront;

        // The figure's own measures already have the scale, those of the table don't.
        Height = structure.height > 0 ? structure.height * Size : figure.Height;
        HalfWidth = structure.radius > 0 ? structure.radius * Size : figure.HalfWidth;
        barAnchor = model.BarAnchor(IsFriend) * Size;

        // Paints the figure before it is shown, and a friend also in the larger size in which it cheers. Figures of all kinds are
        // painted to the scale of a hero.
        var heroHeight = StageLens.NearestHeroHeight * structure.zoom * Size;
        figure.Prepare(heroHeight);
        if (IsFriend) figure.PrepareToGrow(heroHeight * CheerGrowth);

        // If the camera comes closer still, the figure has to be painted larger. This may take a while. Until then, the painting
        // that was prepared above is shown.
        figure.MayComeLate = true;
    }
}
