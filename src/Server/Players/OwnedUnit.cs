namespace Yorunami.Server;

internal sealed class OwnedUnit
{
    public required int Id { get; init; }
    public required int MasterId { get; set; }
    public int Level { get; set; } = 1;
    public int Experience { get; set; }
    public bool IsEvolved { get; set; }
    public bool IsLocked { get; set; }
}
