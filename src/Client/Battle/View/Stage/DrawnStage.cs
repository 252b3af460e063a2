/*
 * Holds what the drawn battle shares: the list of figures, the loaded scenery, the camera, the
 * effects and the current action. OnCreated makes the camera and effects, so it must run before
 * LoadMap or Perform. Perform hands an action to an ActionShow and runs it as a routine. Meanwhile
 * OnLateFrame reads that show in each frame to darken or lighten the map.
 */
namespace Yorunami.Client;

/// <summary>Draws the battle: the map, the units' figures and the effects, through a camera of its own.</summary>
public sealed class DrawnStage : Component, IBattleStage
{
    private const float DarkeningSeconds = 0.2f;

    private static readonly Color LightDuringSkill = Color.FromRgb(0xA48CD2);

    private readonly List<UnitFigure> figures = [];
    private Stage? scenery;
    private Color mapTint = Color.White;
    private float darkness;

    public StageCamera Camera { get; private set; } = null!;
    public ScreenFlash Flash { get; private set; } = null!;
    public StageEffects Effects { get; private set; } = null!;

    /// <summary>
    /// In order of creation. CreateFigure adds a figure and Forget takes it out; Clash reads this
    /// list to find the neighbours of a target.
    /// </summary>
    public IReadOnlyList<UnitFigure> Figures => figures;

    internal ActionShow? Action { get; private set; }

    internal bool OffersTargets => figures.Exists(static figure => figure.Unit.isTarget);

    internal float FloorLightOpacity => scenery?.Art?.Layers.BlowLight ?? 0;

    public BattleUIManage? OpenHud() => InstantiateController.Open<BattleUIManage>(PrefabPaths.BATTLE_UI_PATH);

    public SceneObject? LoadMap(string path, Color tint, SceneObject parent)
    {
        var map = ResoucesManage.LoadPrefab(path, parent);
        // Without a map or a Stage in it, scenery is null: the tint is skipped and
        // FloorLightOpacity is 0, but effects and enemies are still prepared.
        scenery = map?.GetInTree<Stage>();
        mapTint = tint;
        scenery?.Art?.Prepare();
        Effects.Prepare();
        PrepareEnemies();
        return map;
    }

    public SceneObject? LoadFormation(string path, SceneObject parent) => ResoucesManage.LoadPrefab(path, parent);

    public IUnitFigure CreateFigure(BattleHero unit)
    {
        var figure = UnitFigure.Create(this, unit);
        figures.Add(figure);
        return figure;
    }

    public void EnableCamera() => Camera.Lens.Enabled = true;

    public void Perform(SkillEmitter action)
    {
        // Replaces the previous show, even one that isn't over. The end is reported through the
        // SkillEmitter, not by this routine.
        Action = new ActionShow(this, action);
        StartRoutine(Action.Play());
    }

    public void PlayEffect(MEffect effect, SceneObject place, IUnitFigure? figure)
    {
        var unit = figure as UnitFigure ?? place.Get<UnitFigure>();
        var style = unit == null ? new EffectStyle(EElementalType.unknown) : unit.OwnStyle;

        var position = unit == null ? place.Transform.Position : unit.FloorBelow;
        Effects.Play(effect, position, style);
    }

    public void DropTreasureBox(TreasureBoxData box)
    {
        var isLastWave = BattleData.GetInstance().IsLastWave;
        // The box lands amid the enemies' places, at depth 0 whatever their rows.
        var ground = isLastWave ? ActionSpots.BesideTheWinners : CentreOf(isFriend: false) with { Z = 0 };
        TreasureBox.Drop(this, box, ground);
    }

    internal Vector3 CentreOf(bool isFriend)
    {
        // Home is used, not the current position, so a unit that has run out doesn't shift the
        // centre.
        var places = figures.Where(figure => figure.IsFriend == isFriend).Select(figure => figure.Home).ToList();
        // With nobody on that side the divisor is 1 and the result is the zero vector.
        return places.Aggregate(Vector3.Zero, Vector3.Add) / Math.Max(places.Count, 1);
    }

    internal void Forget(UnitFigure figure) => figures.Remove(figure);

    protected override void OnCreated()
    {
        Camera = new SceneObject("Camera", Owner).Add<StageCamera>();
        Flash = Owner.Add<ScreenFlash>();
        Effects = new StageEffects(this);
        Owner.Add<SelectionMarks>();
    }

    protected override void OnLateFrame()
    {
        // ShowGuard's time limit can end an action while its spotlight is still on. Dropping the
        // show here lets the light come back even then.
        if (Action is { IsOver: true }) Action = null;
        var isDarkening = Action is { HasSpotlight: true };
        var change = Clock.Delta / DarkeningSeconds;
        // A frame of 0.05 seconds changes this by 0.25, so full darkness takes four such frames. A
        // change of direction midway goes on from the current value, without a jump.
        darkness = Math.Clamp(isDarkening ? darkness + change : darkness - change, 0, 1);
        scenery?.Tint = mapTint * Color.Lerp(Color.White, LightDuringSkill, darkness);
    }

    // Paints the enemies of all waves, so that no wave begins with a long frame. Invisible models keep the paintings in memory.
    private void PrepareEnemies()
    {
        if (BattleData.GetInstance().questData is not BattleNPCQuestData quest) return;
        var hiddenParent = new SceneObject("HiddenEnemies", Owner);
        hiddenParent.SetActive(false);
        var enemies = quest.stageDataList.SelectMany(wave => wave.enemyDrops)
            .Select(enemy => MasterDataManage.GetMasterData<MEnemy>(enemy.mEnemyId));
        // Enemies without master data or a structure drop out, and a structure that recurs in
        // several waves is prepared once.
        foreach (var structure in enemies.Select(enemy => enemy?.structureData).OfType<MUnitStructureList>().Distinct())
        {
            var model = UserModelManager.InitUnitModel(hiddenParent, structure, Vector3.Zero, Vector3.One, isUiModel: false);

            // The enemy is painted in the largest size in which it can be seen. A hero of the same scale serves as the measure.
            var largestScale = structure.zoom * StageLens.LargestUnitScale;
            model?.Figure.Prepare(heroHeight: StageLens.NearestHeroHeight * largestScale);
        }
    }
}
