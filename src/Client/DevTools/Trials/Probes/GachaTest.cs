/*
 * Logs at its start what Find returns for "gacha_unit", or "null".
 */
namespace Yorunami.Client;

public sealed class GachaTest : Component
{
    protected override void OnStarted() => EngineLog.Error(Owner.Find("gacha_unit")?.ToString() ?? "null");
}
