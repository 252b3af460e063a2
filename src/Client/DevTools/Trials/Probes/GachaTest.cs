namespace Yorunami.Client;

/// <summary>Logs whether its object has the child on which a drawn unit stands.</summary>
public sealed class GachaTest : Component
{
    protected override void OnStarted() => EngineLog.Error(Owner.Find("gacha_unit")?.ToString() ?? "null");
}
