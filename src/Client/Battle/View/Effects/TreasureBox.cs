namespace Yorunami.Client;

/// <summary>
/// The treasure box that a won wave leaves. It drops where the enemies stood, shines, and flies up to the HUD's counter.
/// </summary>
public sealed class TreasureBox : Component
{
    private const float Height = 0.62f, DropHeight = 1.2f;
    private const float DropSeconds = 0.45f, ShineSeconds = 0.6f, FlightSeconds = 0.4f;
    private const float ShineSpeed = 1.7f, SizeAtCounter = 0.35f;

    // In screen units. Z is the distance from the camera, here the one of the stage's middle.
    private static readonly Vector3 CounterOnScreen = new(246, 612, -StageLens.RestPosition.Z);

    public static void Drop(DrawnStage stage, TreasureBoxData data, Vector3 ground)
    {
        var picture = new SceneObject("TreasureBox", stage.Owner).Add<SpriteRenderer>();
        picture.Sprite = Resources.Find<Sprite>($"result/box-{data.Rank}");
        picture.SortingOrder = StageOrder.OverAll;
        picture.Transform.Pivot = new Vector2(0.5f, 0.05f);
        picture.Transform.LocalScale = new Vector3(Height * Canvas.UnitsPerWorldUnit / (picture.Sprite?.Size.Y ?? 1));
        picture.Transform.Position = ground with { Y = DropHeight };
        var box = picture.Owner.Add<TreasureBox>();
        box.StartRoutine(box.Show(stage, ground));
    }

    private IEnumerable<Wait> Show(DrawnStage stage, Vector3 ground)
    {
        yield return Wait.For(Transform.TweenPosition(ground, DropSeconds).Eased(Ease.OutBounce));
        if (stage.Effects.Play("box", ground, new EffectStyle(EElementalType.light)) is { } shine)
        {
            shine.Speed = ShineSpeed;
            shine.SortingOrder = StageOrder.OverAll;
        }

        yield return Wait.Seconds(ShineSeconds);
        Transform.TweenScale(Transform.LocalScale * SizeAtCounter, FlightSeconds).Eased(Ease.InQuad);
        yield return Wait.For(
            Transform.TweenPosition(stage.Camera.Lens.ScreenToWorld(CounterOnScreen), FlightSeconds).Eased(Ease.InCubic));
        Owner.Destroy();
    }
}
