namespace Yorunami.Client;

/// <summary>
/// Draws the rings on the floor: a golden one under the friend whose skills are shown, and a red one under the enemy that is
/// attacked.
/// </summary>
internal sealed class SelectionMarks : Component
{
    private const float DegreesPerSecond = 40;

    // The red ring is a little wider than the enemy. For narrow enemies it has a least width, which grows with their size.
    private const float LeastRingWidth = 0.92f, RingPerHalfWidth = 2.6f;
    private const float PopSize = 1.5f, PopSeconds = 0.18f;

    private ParticleEffect? friendRing;
    private SpriteRenderer enemyRing = null!;
    private UnitFigure? marked;
    private float sinceMarked;

    protected override void OnStarted()
    {
        // This effect is a ring, which is golden in the colours of light.
        friendRing = Get<DrawnStage>()!.Effects.Play("turn", Vector3.Zero, new EffectStyle(EElementalType.light));
        enemyRing = new SceneObject("TargetRing", Owner).Add<SpriteRenderer>();
        enemyRing.Sprite = Resources.Find<Sprite>("ui/ring-target");
        enemyRing.SortingOrder = StageOrder.FloorMarks;
    }

    protected override void OnLateFrame()
    {
        var selection = HeroSelectedManage.GetInstance();
        var friend = StandingFigureOf(selection.Friend);
        friendRing?.Owner.SetActive(friend != null);
        if (friend != null && friendRing?.Transform is { } ring)
        {
            ring.Position = friend.FloorBelow;
            ring.LocalScale = new Vector3(friend.Size);
        }

        var enemy = StandingFigureOf(selection.Enemy);
        sinceMarked = enemy == marked ? sinceMarked + Clock.Delta : 0;
        marked = enemy;
        enemyRing.Enabled = enemy != null && enemyRing.Sprite != null;
        if (enemyRing.Enabled) PlaceEnemyRing(enemy!);
    }

    private static UnitFigure? StandingFigureOf(BattleHero? unit) =>
        unit != null && unit.Figure is UnitFigure { IsStanding: true, IsCheering: false } figure ? figure : null;

    private void PlaceEnemyRing(UnitFigure enemy)
    {
        var pop = float.Lerp(PopSize, 1, Math.Min(1, sinceMarked / PopSeconds));
        var width = Math.Max(LeastRingWidth * enemy.Size, RingPerHalfWidth * enemy.HalfWidth) * pop;
        enemyRing.Transform.Position = enemy.FloorBelow;
        enemyRing.Transform.LocalScale = new Vector3(width * Canvas.UnitsPerWorldUnit / enemyRing.Sprite!.Size.X);
        enemyRing.Transform.LocalAngles = new Vector3(90, 0, sinceMarked * DegreesPerSecond);
    }
}
