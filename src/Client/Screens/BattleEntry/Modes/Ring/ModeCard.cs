namespace Yorunami.Client;

/// <summary>
/// The card of a battle mode on the ring. Towards the back of the ring the card shrinks and moves behind the front one. Only a
/// strip of it can be seen then, so a label takes the place of its picture.
/// </summary>
public sealed class ModeCard : Component
{
    private const float SizeAtRest = 0.79f, LabelShift = 72;

    // How far the other two items are behind the front one, in radii of the ring. The items are 120 degrees apart, so this is
    // 1 − cos 120°.
    private const float DepthAtRest = 1.5f;

    // How far a card is from the front one when its item is a whole radius to the side.
    private const float ReachSideways = 380, ReachUpAndDown = 112;

    [Wired] public SceneObject picture = null!;

    /// <summary>The ground that covers the picture, with the label on it.</summary>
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

        // How far the item is to the side, from −1 to 1, and behind the front, from 0 to 2. Both are in radii of the ring.
        var aside = place.X / ring.radius;
        var behind = 1 + place.Y / ring.radius;

        // 0 in front, and 1 where the other two items rest.
        var away = Math.Clamp(behind / DepthAtRest, 0, 1);

        // The item moves on a circle whose lowest point is the front. Its card moves only on a straight line through that point.
        // The card is a child of the item, so the item's place is subtracted.
        var front = new Vector3(0, -ring.radius, 0);
        var fromFront = item.isUpDown ? new Vector3(0, aside * ReachUpAndDown, 0) : new Vector3(aside * ReachSideways, 0, 0);
        Transform.LocalPosition = front + fromFront - place;
        Transform.LocalScale = new Vector3(float.Lerp(1, SizeAtRest, away));
        label.LocalPosition = new Vector3(0, item.isUpDown ? aside * LabelShift : 0, 0);
        cover.Alpha = away;
        cover.Owner.SetActive(away > 0.01f);
        picture.SetActive(away < 0.99f);
    }
}
