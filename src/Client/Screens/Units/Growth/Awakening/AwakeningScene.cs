namespace Yorunami.Client;

/// <summary>
/// The picture of a wish: the unit beside the sun, its material before it, and above them the stars that it will have.
/// </summary>
public sealed class AwakeningScene : Component
{
    [Wired] public UnitItem figure = null!;
    [Wired] public Text nameTxt = null!, materialNameTxt = null!;
    [Wired] public StarRow stars = null!;
    [Wired] public Sprite plainStar = null!, evolvedStar = null!;

    /// <summary>What stands before the sun: the daruma under its brush, the unit's twin, or the daruma's shadow.</summary>
    [Wired] public SceneObject daruma = null!, twin = null!, vacancy = null!;

    [Wired] public SceneObject materialCaption = null!;

    public void ShowUnit(UserUnitData? unit, UserUnitData? awakened)
    {
        figure.SetUnitData(unit);
        nameTxt.Value = unit?.name ?? "";
        stars.sprite = awakened is { isEvolution: true } ? evolvedStar : plainStar;
        stars.Show(awakened?.starLevel ?? 0);
    }

    public void ShowMaterial(UserUnitData? material)
    {
        daruma.SetActive(material is { IsOnlyMaterial: true });
        twin.SetActive(material is { IsOnlyMaterial: false });
        vacancy.SetActive(material is null);
        materialCaption.SetActive(material is not null);
        materialNameTxt.Value = material?.name ?? "";
    }
}
