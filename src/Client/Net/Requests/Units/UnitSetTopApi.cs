namespace Yorunami.Client;

/// <summary>Makes a unit the player's main unit.</summary>
public sealed class UnitSetTopApi() : UnitChangeApi(ApiPaths.UNIT_SET_TOPUNIT);
