namespace Yorunami.Client;

/// <summary>The uniform scale of one named part of a model.</summary>
public sealed record MUnitObjScale(string scaleVale, float zoom);
