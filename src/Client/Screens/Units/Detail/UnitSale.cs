/*
 * Builds the message box that asks before a sale and, through its inset callback, fills a prefab
 * with the unit's picture, name and price, while the outcome is left to the two actions passed in.
 */
namespace Yorunami.Client;

/// <summary>Shows the unit and its price in the question before a sale.</summary>
public sealed class UnitSale : Component
{
    [Wired] public UnitItem unitItem = null!;
    [Wired] public Text nameTxt = null!, price = null!;

    public static MessageBoxData Question(UserUnitData unit, Action sell, Action keep)
    {
        var box = Offers.Question("shifouchushougaimoling", sell, keep);
        box.msg += "\n" + LanguageManager.Get("unitSaleIsFinal");
        box.isDanger = true;
        box.hasHeadline = true;
        // The prefab is loaded when this callback runs, not while the question is built.
        box.inset = parent => ResoucesManage.LoadPrefab<UnitSale>(PrefabPaths.UNIT_SALE_PATH, parent)?.Show(unit);
        return box;
    }

    private SceneObject Show(UserUnitData unit)
    {
        unitItem.SetUnitData(unit);
        nameTxt.Value = unit.name;
        price.Value = "+" + GlobalManager.GetThousandNum(unit.mUnitRarity?.sellPrice ?? 0);
        return Owner;
    }
}
