namespace Yorunami.Client;

/// <summary>Logs whether its object has the child on which the gacha shows a drawn unit.</summary>
public sealed class GachaTest : Component
{
    protected override void OnStarted() => EngineLog.Error(Owner.Find("gacha_unit")?.ToString() ?? "null");
}
