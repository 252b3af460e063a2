/*
 * Logs a warning with its object's name whenever it is disabled.
 */
namespace Yorunami.Client;

public sealed class MonoLisenler : Component
{
    protected override void OnDisabled() => Log.Warning("OnDisable " + Owner.Name);
}
