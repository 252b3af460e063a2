namespace Yorunami.Client;

/// <summary>The camera movement that has been chosen for an action.</summary>
public sealed record CameraEffect(MCameraEffectKind Kind);
