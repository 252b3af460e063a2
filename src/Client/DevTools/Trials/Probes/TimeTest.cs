namespace Yorunami.Client;

/// <summary>Logs when each of its per-frame methods is called, which shows their order.</summary>
public sealed class TimeTest : Component
{
    protected override void OnFixedStep() => EngineLog.Info(nameof(OnFixedStep));

    protected override void OnFrame() => EngineLog.Info(nameof(OnFrame));

    protected override void OnLateFrame() => EngineLog.Info(nameof(OnLateFrame));
}
