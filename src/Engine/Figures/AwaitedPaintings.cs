namespace Yorunami.Engine;

/// <summary>What figures that may come late are still waiting for.</summary>
internal sealed class AwaitedPaintings : HostService
{
    private readonly List<CutoutAtlas> paintings = [];

    public bool AreAny
    {
        get
        {
            paintings.RemoveAll(static painting => painting.IsPainted);
            return paintings.Count > 0;
        }
    }

    public void Add(CutoutAtlas painting)
    {
        if (!painting.IsPainted && !paintings.Contains(painting)) paintings.Add(painting);
    }
}
