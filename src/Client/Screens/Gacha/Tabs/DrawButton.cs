using System.Globalization;

namespace Yorunami.Client;

/// <summary>The button that starts a draw, with its price.</summary>
public sealed class DrawButton : Component
{
    [Wired] public Button button = null!;
    [Wired] public Text label = null!, priceTxt = null!;
    [Wired] public Image icon = null!;

    /// <summary>The unit of the price.</summary>
    public string priceFormat = "{0:N0}";

    public void Show(MGacha? gacha)
    {
        label.Value = LanguageManager.Get(gacha is { multipleFlg: true } ? "gachaDrawTen" : "gachaDrawOne");
        priceTxt.Value = gacha is null ? "??" : PriceOf(gacha);
        button.AllowIf(gacha is not null, LanguageManager.Get("gachaClosed"));
        label.Style = label.Style with { RimColor = gacha is null ? Palette.InkFaint : Palette.SignalLip };
        priceTxt.Style = priceTxt.Style with { RimColor = label.Style.RimColor };
    }

    /// <summary>Asks the player about the controller's current gacha.</summary>
    public void Ask(bool multipleFlg = false)
    {
        var manager = GachaManager.GetInstance();
        UiSound.Tap();
        manager.memoryIcon = icon.Sprite;
        if (multipleFlg) manager.SendGachaMultipleRequest();
        else manager.SendGachaRequest();
    }

    private string PriceOf(MGacha gacha) => GachaManager.IsTreat(gacha)
        ? LanguageManager.Get("gachaFree")
        : string.Format(CultureInfo.InvariantCulture, priceFormat, gacha.price);
}
