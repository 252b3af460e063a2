namespace Yorunami.Gallery;

/// <summary>One page of the gallery. Every class derived from this is found and shown.</summary>
public abstract class GalleryPage
{
    public virtual string Name => GetType().Name.Replace("Page", "");

    /// <summary>The seconds after opening at which its picture is taken.</summary>
    public virtual float ShotTime => 0.1f;

    /// <summary>A class that fills several pages returns one object for each, with names of their own.</summary>
    public virtual IEnumerable<GalleryPage> Leaves() => [this];

    /// <summary>
    /// Fills the empty canvas. Root objects, such as cameras and stages, may be made too: they go with the page.
    /// </summary>
    public abstract void Build(SceneObject canvas);
}
