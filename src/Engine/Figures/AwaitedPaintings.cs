namespace Yorunami.Engine;

/// <summary>The unfinished paintings of those figures that may appear late.</summary>
internal sealed class AwaitedPaintings : HostService
{
    private readonly List<CutoutAtlas> paintings = [];

    public bool AreAny
    {
        get
        {
            // Finished paintings are dropped from the list here, so that it doesn't keep them in memory.
            paintings.RemoveAll(static painting => painting.IsPainted);
            return paintings.Count > 0;
        }
    }

    public void Add(CutoutAtlas painting)
    {
        if (!painting.IsPainted && !paintings.Contains(painting)) paintings.Add(painting);
    }
}
