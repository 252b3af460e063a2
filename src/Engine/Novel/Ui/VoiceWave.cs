namespace Yorunami.Engine;

/// <summary>
/// Lets its children, which are bars, dance while a voice is heard. Otherwise they rest at their own heights.
/// </summary>
public sealed class VoiceWave : Component
{
    private const float SwingsPerSecond = 3.1f, Depth = 0.55f, SettleRate = 12;

    private float strength;

    public bool IsDancing { get; set; }

    protected override void OnFrame()
    {
        var remaining = MathF.Exp(-SettleRate * Clock.UnscaledDelta);
        strength = float.Lerp(IsDancing ? 1 : 0, strength, remaining);
        for (var i = 0; i < Owner.Children.Length; i++)
        {
            // Neighbouring bars swing at different speeds. All shrink more than they grow.
            var speed = SwingsPerSecond * (1 + i % 3 * 0.21);
            var swing = (float)double.SinPi(2 * Clock.UnscaledTime * speed + i * 0.7);
            Owner.Children[i].Transform.LocalScale = new Vector3(1, 1 + strength * Depth * (swing - 0.3f), 1);
        }
    }
}
