namespace Yorunami.Client;

/// <summary>Logs when its object is switched off.</summary>
public sealed class MonoLisenler : Component
{
    protected override void OnDisabled() => Log.Warning("OnDisable " + Owner.Name);
}
