namespace Yorunami.Engine;

/// <summary>What happens at the end of a scroll area's content.</summary>
public enum ScrollMovement
{
    Free,
    Elastic,
    Clamped,
}
