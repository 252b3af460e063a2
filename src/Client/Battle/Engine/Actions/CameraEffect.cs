/*
 * Holds the kind of camera movement that CameraEffectManage drew for an action.
 */
namespace Yorunami.Client;

public sealed record CameraEffect(MCameraEffectKind Kind);
