namespace Yorunami.Client;

/// <summary>
/// The card of a battle mode on the ring, drawn as if the player saw the ring from its side. Towards the back of the ring the
/// card shrinks and goes behind the front one. On the strip of it that can still be seen, a label takes the picture's place.
/// </summary>
public sealed class ModeCard : Component
{
    private const float SizeAtSide = 0.79f, LabelShift = 72;

    // How far the items at the sides are behind the front one, as a multiple of the ring's radius. The ring has three items.
    private const float DepthAtSide = 1.5f;

    // How far a card is from the front one where the ring is widest, for a ring that turns sideways and for one that turns up and
    // down.
    private static readonly Vector2 Reach = new(380, 112);

    [Wired] public SceneObject picture = null!;
    [Wired] public AlphaGroup cover = null!;
    [Wired] public Transform label = null!;

    private BattleModelSelectItem item = null!;
    private RotationScenePanel ring = null!;

    protected override void OnStarted()
    {
        item = Owner.Parent!.Get<BattleModelSelectItem>()!;
        ring = Owner.GetInParents<RotationScenePanel>()!;
    }

    protected override void OnLateFrame()
    {
        var place = item.Transform.LocalPosition;

        // How far the item is to the side, from −1 to 1, and how far it has gone from the front to the back, from 0 to 1.
        var aside = place.X / ring.radius;
        var away = Math.Clamp((1 + place.Y / ring.radius) / DepthAtSide, 0, 1);

        // The item moves on a circle whose lowest point is the front. Its card only moves on a straight line through that point.
        var front = new Vector3(0, -ring.radius, 0);
        var fromFront = item.isUpDown ? new Vector3(0, aside * Reach.Y, 0) : new Vector3(aside * Reach.X, 0, 0);
        Transform.LocalPosition = front + fromFront - place;
        Transform.LocalScale = new Vector3(float.Lerp(1, SizeAtSide, away));
        label.LocalPosition = new Vector3(0, item.isUpDown ? aside * LabelShift : 0, 0);
        cover.Alpha = away;
        cover.Owner.SetActive(away > 0.01f);
        picture.SetActive(away < 0.99f);
    }
}
