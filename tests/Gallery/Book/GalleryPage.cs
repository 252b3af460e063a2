namespace Yorunami.Gallery;

/// <summary>A page of the gallery. Every class that is derived from this one is found by itself and shown.</summary>
public abstract class GalleryPage
{
    public virtual string Name => GetType().Name.Replace("Page", "");

    /// <summary>How many seconds after the page's opening its picture is taken.</summary>
    public virtual float ShotTime => 0.1f;

    /// <summary>The pages that this class fills. If there are several, each is an object with a name of its own.</summary>
    public virtual IEnumerable<GalleryPage> Leaves() => [this];

    /// <summary>
    /// Fills the page's canvas, which is empty at first. It may also make root objects, such as cameras and stages. They
    /// disappear with the page.
    /// </summary>
    public abstract void Build(SceneObject canvas);
}
