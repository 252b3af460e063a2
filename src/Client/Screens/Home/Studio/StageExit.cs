namespace Yorunami.Client;

/// <summary>Hides the main unit while a story scene plays, since the same unit may appear in the scene.</summary>
public sealed class StageExit : Component
{
    private const float FadesPerSecond = 5;

    [Wired] public AlphaGroup unit = null!;

    protected override void OnFrame()
    {
        var isHidden = NovraManager.Instance is { IsPlaying: true };
        var step = FadesPerSecond * Clock.UnscaledDelta;
        unit.Alpha = Math.Clamp(unit.Alpha + (isHidden ? -step : step), 0, 1);
    }
}
