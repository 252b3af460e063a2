namespace Yorunami.Client;

public sealed class CutInWindow : Component
{
    private const float DropSeconds = 0.18f;

    /// <summary>Along the window's slant, from above the screen.</summary>
    private static readonly Vector3 Start = new(80, 500, 0);

    [Wired] public Image portrait = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public Text title = null!;

    public void Drop(UserUnitData unit, float x, float scale, float delay)
    {
        (portrait.Sprite, title.Value) = (unit.iconBig, unit.name);
        element.Show(unit.elementalType);
        var place = new Vector3(x, 0, 0);
        (Transform.LocalPosition, Transform.LocalScale) = (place + Start, new Vector3(scale));
        Transform.TweenLocalPosition(place, DropSeconds).Eased(Ease.OutCubic).Delayed(delay);
    }
}
