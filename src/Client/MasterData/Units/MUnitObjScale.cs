namespace Yorunami.Client;

/// <summary>The scale of a part of a model.</summary>
/// <param name="scaleVale">The name of the part.</param>
public sealed record MUnitObjScale(string scaleVale, float zoom);
