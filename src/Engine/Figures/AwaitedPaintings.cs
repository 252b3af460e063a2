/*
 * Collects atlases that Figure prepares or tries to draw, and drops the painted ones in the
 * housekeeping phase.
 */
namespace Yorunami.Engine;

/// <summary>The unfinished paintings of figures that may appear late.</summary>
internal sealed class AwaitedPaintings : HostService
{
    private readonly List<CutoutAtlas> paintings = [];

    public AwaitedPaintings() => RunIn(FramePhase.Housekeeping, DropFinished);

    /// <summary>
    /// A painting may be finished but still listed until the next housekeeping.
    /// </summary>
    public bool AreAny => paintings.Exists(static painting => !painting.IsPainted);

    public void Add(CutoutAtlas painting)
    {
        // A waiting figure adds the same atlas again at every draw.
        if (!painting.IsPainted && !paintings.Contains(painting)) paintings.Add(painting);
    }

    private void DropFinished() => paintings.RemoveAll(static painting => painting.IsPainted);
}
