namespace Yorunami.Server;

internal sealed class OwnedDisc
{
    public required int Id { get; init; }
    public required int MasterId { get; init; }

    [Time(TimeKind.Moment)]
    public required long Created { get; init; }

    public int? UnitId { get; set; }

    /// <summary>The slot of the unit's board in which the disc is, or null while no unit wears it.</summary>
    public int? Slot { get; set; }

    public void MoveTo(int? unitId, int? slot)
    {
        UnitId = unitId;
        Slot = slot;
    }
}
