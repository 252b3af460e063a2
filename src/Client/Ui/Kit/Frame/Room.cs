namespace Yorunami.Client;

/// <summary>
/// The picture behind a screen. A room that is drawn in planes comes to rest as if the player had just stepped back into
/// the doorway: what is near moves more than what is far. At rest it is one picture, which costs a frame the least.
/// </summary>
public sealed class Room : Image
{
    private const float Seconds = 0.9f, FarZoom = 0.025f, NearZoom = 0.1f;

    [Wired] public Image far = null!, near = null!;

    private Tween? settling;
    private Sprite? next;
    private long enteredAt;
    private List<Sprite> expected = [];

    // The frame that builds a screen enters its room, and may change its mind about which.
    private bool IsSeen => IsRunning && HostWindow.IsWatched && Clock.FrameCount > enteredAt + 1;

    /// <summary>What is seen of a place as it is entered.</summary>
    public static IEnumerable<Sprite> PlanesOf(Sprite place) => [PlaneOf(place, "far") ?? place, PlaneOf(place, "near") ?? place];

    /// <summary>
    /// The room settles each time it is entered. While one is seen, it stays until the next can be drawn without a wait.
    /// </summary>
    public void ChangeTo(Sprite? place)
    {
        next = place;
        if (place == null || !IsSeen || IsAtHand(place)) Enter();
    }

    /// <summary>Keeps these places at hand for as long as the room is there, so that no tap waits for one.</summary>
    public void Expect(params IEnumerable<Sprite?> places) => expected = [.. places.OfType<Sprite>().SelectMany(PlanesOf)];

    protected override void OnFrame()
    {
        if (next == null) FetchExpected();
        else if (!IsSeen || IsAtHand(next)) Enter();
    }

    protected override void OnEnabled()
    {
        enteredAt = Clock.FrameCount;
        (far.Sprite, near.Sprite) = (PlaneOf(Sprite, "far"), PlaneOf(Sprite, "near"));
        if (far.Sprite == null || near.Sprite == null) return;
        far.Color = near.Color = Color;
        ShowPlanes(true);
        Zoom(1);
        settling = Tween.Number(this, 1, 0, Seconds, Zoom).Eased(Ease.OutCubic).Unscaled().OnComplete(Rest);
    }

    protected override void OnDisabled()
    {
        settling?.Kill();
        Rest();
    }

    private static Sprite? PlaneOf(Sprite? place, string depth) =>
        place?.Name is { } name && name.StartsWith("room-") ? Resources.Find<Sprite>($"bg/{name}-{depth}") : null;

    // Each is asked, so that they are decoded side by side.
    private static bool IsAtHand(Sprite place) => PlanesOf(place).Count(plane => !plane.Texture.Fetch()) == 0;

    // One after the other: nobody waits for them.
    private void FetchExpected()
    {
        foreach (var plane in expected)
            if (!plane.Texture.Fetch()) return;
    }

    private void Enter()
    {
        var place = next;
        next = null;
        if (Sprite == place) return;
        Enabled = false;
        (Sprite, Enabled) = (place, true);
    }

    private void Zoom(float share)
    {
        far.Transform.LocalScale = new Vector3(1 + FarZoom * share);
        near.Transform.LocalScale = new Vector3(1 + NearZoom * share);
    }

    private void Rest()
    {
        ShowPlanes(false);
        far.Sprite = near.Sprite = null;
    }

    private void ShowPlanes(bool shown) => (far.Enabled, near.Enabled, RendererAlpha) = (shown, shown, shown ? 0 : 1);
}
