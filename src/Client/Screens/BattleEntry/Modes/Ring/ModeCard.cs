namespace Yorunami.Client;

/// <summary>
/// Shows an item of the ring as if the ring lay edge-on: towards the back its card shrinks, slips behind the front one, and
/// trades its picture for a plain label on the strip that looks out.
/// </summary>
public sealed class ModeCard : Component
{
    private const float SizeAtSide = 0.79f, DepthAtSide = 1.5f, LabelShift = 72;

    /// <summary>How far a card moves out from behind the front one, at the ring's widest.</summary>
    private static readonly Vector2 Reach = new(380, 112);

    [Wired] public SceneObject picture = null!;
    [Wired] public AlphaGroup cover = null!;
    [Wired] public Transform label = null!;

    private BattleModelSelectItem item = null!;
    private RotationScenePanel ring = null!;

    protected override void OnStarted() =>
        (item, ring) = (Owner.Parent!.Get<BattleModelSelectItem>()!, Owner.GetInParents<RotationScenePanel>()!);

    protected override void OnLateFrame()
    {
        var place = item.Transform.LocalPosition;
        var (aside, away) = (place.X / ring.radius, Math.Clamp((1 + place.Y / ring.radius) / DepthAtSide, 0, 1));
        var fromFront = item.isUpDown ? new Vector3(0, aside * Reach.Y, 0) : new Vector3(aside * Reach.X, 0, 0);
        Transform.LocalPosition = fromFront - place - new Vector3(0, ring.radius, 0);
        Transform.LocalScale = new Vector3(float.Lerp(1, SizeAtSide, away));
        label.LocalPosition = new Vector3(0, item.isUpDown ? aside * LabelShift : 0, 0);
        cover.Alpha = away;
        cover.Owner.SetActive(away > 0.01f);
        picture.SetActive(away < 0.99f);
    }
}
