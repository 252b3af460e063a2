namespace Yorunami.Client;

/// <summary>Locks a unit, or unlocks it.</summary>
public sealed class UnitLockApi() : UnitChangeApi(ApiPaths.UNIT_LOCKUNIT);
