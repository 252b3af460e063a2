namespace Yorunami.Client;

/// <summary>The main unit leaves its record while a scene plays: it may be the one that speaks there.</summary>
public sealed class StageExit : Component
{
    private const float FadesPerSecond = 5;

    [Wired] public AlphaGroup unit = null!;

    protected override void OnFrame()
    {
        var change = (NovraManager.Instance is { IsPlaying: true } ? -1 : 1) * FadesPerSecond * Clock.UnscaledDelta;
        unit.Alpha = Math.Clamp(unit.Alpha + change, 0, 1);
    }
}
