namespace Yorunami.Client;

/// <summary>Lets notes and stars fall through the object's rectangle without end.</summary>
public sealed class Confetti : Component
{
    private const int Count = 40;
    private const float FallPerSecond = 60, Sway = 18, TiltDegrees = 35, LeastSize = 18, GoldenShare = 0.618034f;

    [Wired] public List<Sprite> pieces = [];
    public List<Color> colours = [];

    private float time;

    // Pictures, colours and sizes repeat after different numbers of pieces, so that they look mixed.
    protected override void OnStarted()
    {
        for (var i = 0; i < Count; i++)
        {
            var piece = new SceneObject("piece", Owner).Add<Image>();
            piece.Sprite = pieces[i % pieces.Count];
            piece.Color = colours[i % colours.Count];
            piece.Touchable = false;
            piece.Transform.Size = new Vector2(LeastSize + i * 7 % 20);
        }
    }

    // Neighbours are a golden section of the width apart. That spreads the pieces evenly, while random places would make clumps.
    protected override void OnFrame()
    {
        time += Clock.Delta;
        var area = Transform.Rect.Grown(LeastSize);
        for (var i = 0; i < Owner.Children.Length; i++)
        {
            var pace = 1 + i % 3 * 0.3f;
            var fallen = (area.Height * i / Count + time * FallPerSecond * pace) % area.Height;
            var fromLeft = i * GoldenShare % 1;
            var sway = Sway * MathF.Sin(time * 1.4f + i);
            var x = area.X + fromLeft * area.Width + sway;
            Owner.Children[i].Transform.LocalPosition = new Vector3(x, area.Max.Y - fallen, 0);
            Owner.Children[i].Transform.LocalAngles = new Vector3(0, 0, TiltDegrees * MathF.Sin(time * 2 + i));
        }
    }
}
