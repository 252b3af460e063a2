namespace Yorunami.Client;

/// <summary>Picture, name and description of what a dialog is about to sell.</summary>
public sealed class WareCard : Component
{
    [Wired] public WarePicture picture = null!;
    [Wired] public Text wareName = null!, effect = null!, description = null!;

    /// <summary>For a message box: the card stands above its message.</summary>
    public static Func<SceneObject, SceneObject?> Inset(Ware ware) => body =>
    {
        var card = ResoucesManage.LoadPrefab<WareCard>(PrefabPaths.SHOP_WARE_CARD_PATH, body);
        card?.Show(ware);
        card?.Owner.SiblingIndex = 0;
        return card?.Owner;
    };

    public void Show(Ware ware)
    {
        picture.Show(ware);
        (wareName.Value, effect.Value, description.Value) = (ware.NameAndNumber, ware.Effect, ware.Description);
        effect.Owner.SetActive(ware.Effect != "");
    }
}
