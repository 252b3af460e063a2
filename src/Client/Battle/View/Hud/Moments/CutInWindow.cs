namespace Yorunami.Client;

/// <summary>A member's face and name in the cut-in of a union skill.</summary>
public sealed class CutInWindow : Component
{
    private const float DropSeconds = 0.18f;

    // Where the window starts from, seen from its place: above the screen, in the direction of its slanted sides.
    private static readonly Vector3 Start = new(80, 500, 0);

    [Wired] public Image portrait = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public Text title = null!;

    public void Drop(UserUnitData unit, float x, float scale, float delay)
    {
        portrait.Sprite = unit.iconBig;
        title.Value = unit.name;
        element.Show(unit.elementalType);
        var place = new Vector3(x, 0, 0);
        Transform.LocalPosition = place + Start;
        Transform.LocalScale = new Vector3(scale);
        Transform.TweenLocalPosition(place, DropSeconds).Eased(Ease.OutCubic).Delayed(delay);
    }
}
