namespace Yorunami.Client;

/// <summary>A unit's name with its element and stars.</summary>
public sealed class UnitNameplate : Component
{
    [Wired] public Text nameTxt = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public UnitStars stars = null!;

    /// <summary>A longer name is set smaller.</summary>
    public float widestName = 300;

    public void Show(UserUnitData? unit)
    {
        nameTxt.Value = unit?.name ?? "";
        nameTxt.Transform.Width = widestName;
        nameTxt.Transform.Width = Math.Min(MathF.Ceiling(nameTxt.PreferredWidth) + 1, widestName);
        element.Show(unit?.elementalType ?? EElementalType.unknown);
        stars.Show(unit);
    }
}
