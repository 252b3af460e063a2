namespace Yorunami.Client;

public sealed class WareCard : Component
{
    [Wired] public WarePicture picture = null!;
    [Wired] public Text wareName = null!, effect = null!, description = null!;

    /// <summary>
    /// Returns a function that adds the card of a ware to a message box, above the message. It is for
    /// <see cref="MessageBoxData.inset"/>.
    /// </summary>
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
        wareName.Value = ware.NameAndNumber;
        description.Value = ware.Description;
        effect.Value = ware.Effect;
        effect.Owner.SetActive(ware.Effect != "");
    }
}
