namespace Yorunami.Client;

/// <summary>
/// The picture on the awakening screen: the unit beside the sun, its material in front of the sun, and above them the stars
/// that the unit will have.
/// </summary>
public sealed class AwakeningScene : Component
{
    [Wired] public UnitItem figure = null!;
    [Wired] public Text nameTxt = null!, materialNameTxt = null!;
    [Wired] public StarRow stars = null!;
    [Wired] public Sprite plainStar = null!, evolvedStar = null!;

    /// <summary>
    /// The objects in front of the sun, one of which is shown: a daruma as the material, another unit as the material, or the
    /// shadow of a daruma while none is chosen.
    /// </summary>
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
