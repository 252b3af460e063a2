namespace Yorunami.Gallery;

/// <summary>The gallery's pages in the current host. Each is a scene of its own.</summary>
public sealed class Book
{
    private static readonly Color Ground = Color.FromRgb(0x2A2163);

    public Book(string filter = "")
    {
        ServedContent.Connect();
        Pages =
        [
            .. typeof(Book).Assembly.GetTypes()
                .Where(type => type.IsSubclassOf(typeof(GalleryPage)) && !type.IsAbstract)
                .OrderBy(type => type.Name)
                .SelectMany(type => ((GalleryPage)Activator.CreateInstance(type)!).Leaves())
                .Where(page => page.Name.Contains(filter, StringComparison.OrdinalIgnoreCase)),
        ];
    }

    public List<GalleryPage> Pages { get; }

    /// <summary>Opens a page. It is there at the end of the next frame.</summary>
    public void Open(GalleryPage page)
    {
        var scene = Pages.IndexOf(page);
        Scenes.Register(scene, () => Build(page));
        Scenes.Load(scene);
    }

    private static void Build(GalleryPage page)
    {
        // As the game does between scenes. Otherwise the pictures of the last page would stay in memory.
        Resources.ReleaseUnused();
        GC.Collect();
        var ground = new SceneObject("Ground").Add<Camera>();
        ground.Depth = float.MinValue;
        ground.Layers = 0;
        ground.Background = Ground;
        page.Build(new SceneObject("Canvas").Add<Canvas>().Owner);
    }
}
