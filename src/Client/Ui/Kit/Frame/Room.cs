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

    /// <summary>The room settles each time it is entered.</summary>
    public void ChangeTo(Sprite? place)
    {
        if (Sprite == place) return;
        Enabled = false;
        (Sprite, Enabled) = (place, true);
    }

    protected override void OnEnabled()
    {
        (far.Sprite, near.Sprite) = (Plane("far"), Plane("near"));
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

    private Sprite? Plane(string depth) =>
        Sprite?.Name is { } name && name.StartsWith("room-") ? Resources.Find<Sprite>($"bg/{name}-{depth}") : null;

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
