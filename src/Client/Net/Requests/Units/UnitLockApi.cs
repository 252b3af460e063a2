namespace Yorunami.Client;

/// <summary>Locks a unit, or unlocks it.</summary>
public sealed class UnitLockApi() : UnitChangeApi(ApiPaths.UNIT_LOCKUNIT)
{
    /// <summary>Says which of the two is meant, and not only that the lock be reversed.</summary>
    public void Request(int unitId, bool isLocked)
    {
        Request(unitId);
        reuqest.Parameters["isLocked"] = isLocked;
    }
}
