namespace Yorunami.Client;

/// <summary>The camera work chosen for an action; the stage plays the kind's path.</summary>
public sealed record CameraEffect(MCameraEffectKind Kind);
