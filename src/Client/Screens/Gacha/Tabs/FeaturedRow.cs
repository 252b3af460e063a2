namespace Yorunami.Client;

/// <summary>A featured unit in the point tab's list. A tap brings its figure to the front of the gacha screen.</summary>
public sealed class FeaturedRow : Component
{
    [Wired] public UnitItem face = null!;
    [Wired] public Text nameTxt = null!, titleTxt = null!;
    [Wired] public SceneObject onBannerMark = null!;

    public void Show(MUnit? unit)
    {
        Owner.SetActive(unit is not null);
        if (unit is null) return;
        face.SetUnitData(UserUnitData.Preview(unit.id));
        nameTxt.Value = unit.name;
        titleTxt.Value = unit.mUnitBase.Epithet;
    }

    private void BringToFront() => Owner.GetInParents<GachaUI>()!.modelShowList.ChangeModelPage(Owner.SiblingIndex);
}
