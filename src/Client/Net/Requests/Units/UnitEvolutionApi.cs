/*
 * Requests a unit's evolution; the base class stores the returned unit.
 */
namespace Yorunami.Client;

public sealed class UnitEvolutionApi : UnitGrowthApi
{
    public void Request(int unitId) => Launch(ApiPaths.UNIT_EVOLUTION_REQUEST, Me, ("evolutionUnitId", unitId));
}
