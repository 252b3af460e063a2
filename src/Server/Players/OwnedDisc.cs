namespace Yorunami.Server;

internal sealed class OwnedDisc
{
    public required int Id { get; init; }
    public required int MasterId { get; init; }

    [Time(TimeKind.Moment)]
    public required long Created { get; init; }

    /// <summary>The id of the unit that wears the disc, or null.</summary>
    public int? UnitId { get; set; }

    /// <summary>The place on that unit, or null while no unit wears the disc.</summary>
    public int? Slot { get; set; }
}
