namespace Yorunami.Client;

/// <summary>
/// The raid event's banner on the city map. The map has no story button, so the ghost peers over the banner itself.
/// </summary>
public sealed class RaidEventMapWorld : RaidEventMypage
{
    private static readonly Vector2 GhostFromBanner = new(62, 42);

    public override void Init(Transform view)
    {
        var place = view.Owner.Find("LeftFrame")!;

        // The whole content moves by as much as brings the banner itself to the frame.
        content.Position += place.Transform.Position - img1.Position;
        imgGhost.AnchoredPosition = img1.AnchoredPosition + GhostFromBanner;
        imgGhostHand.Owner.SetActive(false);

        // The banner comes directly in front of the frame. It has to leave its old place first, since that may come before the
        // frame's, which then moves up by one.
        Owner.BringToFront();
        Owner.SiblingIndex = place.SiblingIndex + 1;
    }
}
