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

        // Moves the whole content, so that the banner lies on the frame.
        content.Position += place.Transform.Position - img1.Position;
        imgGhost.AnchoredPosition = img1.AnchoredPosition + GhostFromBanner;
        imgGhostHand.Owner.SetActive(false);

        // Puts the banner directly in front of the frame. It goes to the very front first: if it was behind the frame, this
        // changes the frame's index.
        Owner.BringToFront();
        Owner.SiblingIndex = place.SiblingIndex + 1;
    }
}
