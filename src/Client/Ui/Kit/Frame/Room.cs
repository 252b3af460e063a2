namespace Yorunami.Client;

/// <summary>
/// The picture behind a screen.
/// <para>
/// Some pictures have two planes, a far and a near one. When such a room is entered, both get smaller for a moment, the near one
/// more, as if the player had just come in. Afterwards the planes are replaced by one picture, which is faster to draw.
/// </para>
/// </summary>
public sealed class Room : Image
{
    private const float Seconds = 0.9f, FarZoom = 0.025f, NearZoom = 0.1f;

    [Wired] public Image far = null!, near = null!;

    private Tween? settling;
    private Sprite? next;
    private long frameOfEntry;
    private List<Sprite> expected = [];

    // Whether the player has seen the present picture. In its first two frames, a screen may still choose another one.
    private bool IsSeen => IsRunning && HostWindow.IsWatched && Clock.FrameCount > frameOfEntry + 1;

    /// <summary>The far and the near plane of a picture. If it has none, the picture itself takes their place.</summary>
    public static IEnumerable<Sprite> PlanesOf(Sprite picture) =>
        [PlaneOf(picture, "far") ?? picture, PlaneOf(picture, "near") ?? picture];

    /// <summary>Changes the picture. One that is seen stays until the next is loaded, so that no frame has to wait.</summary>
    public void ChangeTo(Sprite? picture)
    {
        next = picture;
        if (picture == null || !IsSeen || TryFetch(picture)) Enter();
    }

    public void Preload(params IEnumerable<Sprite?> pictures) =>
        expected = [.. pictures.OfType<Sprite>().SelectMany(PlanesOf)];

    protected override void OnFrame()
    {
        if (next == null) FetchExpected();
        else if (!IsSeen || TryFetch(next)) Enter();
    }

    protected override void OnEnabled()
    {
        frameOfEntry = Clock.FrameCount;
        far.Sprite = PlaneOf(Sprite, "far");
        near.Sprite = PlaneOf(Sprite, "near");
        if (far.Sprite == null || near.Sprite == null) return;

        far.Color = Color;
        near.Color = Color;
        ShowPlanes(true);
        Zoom(1);
        settling = Tween.Number(this, 1, 0, Seconds, Zoom).Eased(Ease.OutCubic).Unscaled().OnComplete(RemovePlanes);
    }

    protected override void OnDisabled()
    {
        settling?.Kill();
        RemovePlanes();
    }

    private static Sprite? PlaneOf(Sprite? picture, string depth) =>
        picture?.Name is { } name && name.StartsWith("room-") ? Resources.Find<Sprite>($"bg/{name}-{depth}") : null;

    // Returns whether both planes are loaded. The near one is asked for even while the far one is missing, so that both load at
    // the same time.
    private static bool TryFetch(Sprite picture)
    {
        var areLoaded = true;
        foreach (var plane in PlanesOf(picture)) areLoaded &= plane.Texture.BringToGraphics();
        return areLoaded;
    }

    // Loads one plane after the other, since nobody waits for them yet.
    private void FetchExpected()
    {
        foreach (var plane in expected)
            if (!plane.Texture.BringToGraphics()) return;
    }

    private void Enter()
    {
        var picture = next;
        next = null;
        if (Sprite == picture) return;

        // Being enabled again makes the room start with its planes.
        Enabled = false;
        Sprite = picture;
        Enabled = true;
    }

    private void Zoom(float share)
    {
        far.Transform.LocalScale = new Vector3(1 + FarZoom * share);
        near.Transform.LocalScale = new Vector3(1 + NearZoom * share);
    }

    private void RemovePlanes()
    {
        ShowPlanes(false);
        far.Sprite = null;
        near.Sprite = null;
    }

    private void ShowPlanes(bool shown)
    {
        far.Enabled = shown;
        near.Enabled = shown;

        // The picture itself is only made transparent. If it were disabled, OnDisabled would remove the planes.
        RendererAlpha = shown ? 0 : 1;
    }
}
