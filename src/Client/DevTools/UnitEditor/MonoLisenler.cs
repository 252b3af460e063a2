namespace Yorunami.Client;

/// <summary>Put it on an object to learn when that is switched off.</summary>
public sealed class MonoLisenler : Component
{
    protected override void OnDisabled() => Log.Warning("OnDisable " + Owner.Name);
}
