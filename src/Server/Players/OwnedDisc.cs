namespace Yorunami.Server;

internal sealed class OwnedDisc
{
    public required int Id { get; init; }
    public required int MasterId { get; init; }

    [Time(TimeKind.Moment)]
    public required long Created { get; init; }

    /// <summary>The unit that wears it, if any.</summary>
    public int? UnitId { get; set; }

    public int? Slot { get; set; }
}
