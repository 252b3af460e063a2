namespace Yorunami.Client;

/// <summary>
/// Lies over what has just come up, and takes the touches until a double click is over: its second half was meant for what was
/// there before, and would answer a question that nobody has seen.
/// </summary>
public sealed class Shield : Component
{
    private const double DoubleClickSeconds = 0.3;

    private readonly double raisedAt = Clock.UnscaledTime;

    public static void Over(SceneObject fresh)
    {
        var shield = new SceneObject("shield", fresh);
        shield.Add<TouchArea>();
        shield.Add<Shield>();
        shield.Transform.Size = Canvas.Size * 2;
    }

    protected override void OnFrame()
    {
        if (Clock.UnscaledTime - raisedAt >= DoubleClickSeconds) Owner.Destroy();
    }
}
