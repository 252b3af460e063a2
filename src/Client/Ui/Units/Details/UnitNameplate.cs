namespace Yorunami.Client;

public sealed class UnitNameplate : Component
{
    [Wired] public Text nameTxt = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public UnitStars stars = null!;

    /// <summary>The largest width of the name. A longer name gets smaller letters.</summary>
    public float widestName = 300;

    public void Show(UserUnitData? unit)
    {
        nameTxt.Value = unit?.name ?? "";
        nameTxt.Transform.Width = Math.Min(MathF.Ceiling(nameTxt.PreferredWidth) + 1, widestName);
        element.Show(unit?.elementalType ?? EElementalType.unknown);
        stars.Show(unit);
    }
}
