using System.Globalization;

namespace Yorunami.Client;

public sealed class DrawButton : Component
{
    [Wired] public Button button = null!;
    [Wired] public Text label = null!, priceTxt = null!;
    [Wired] public Image icon = null!;

    public string priceFormat = "{0:N0}";

    public void Show(MGacha? gacha)
    {
        label.Value = LanguageManager.Get(gacha is { multipleFlg: true } ? "gachaDrawTen" : "gachaDrawOne");
        priceTxt.Value = gacha is null ? "??" : PriceOf(gacha);
        button.AllowIf(gacha is not null, LanguageManager.Get("gachaClosed"));

        var rim = gacha is null ? Palette.InkFaint : Palette.SignalLip;
        label.Style = label.Style with { RimColor = rim };
        priceTxt.Style = priceTxt.Style with { RimColor = rim };
    }

    /// <summary>
    /// Asks the player whether to draw from the gacha that <see cref="GachaManager"/> has chosen, and draws after a yes.
    /// </summary>
    /// <param name="multipleFlg">Whether to draw ten units at once.</param>
    public void Ask(bool multipleFlg = false)
    {
        var manager = GachaManager.GetInstance();
        UiSound.Tap();

        // The question to the player shows the icon of this button.
        manager.memoryIcon = icon.Sprite;
        if (multipleFlg) manager.SendGachaMultipleRequest();
        else manager.SendGachaRequest();
    }

    private string PriceOf(MGacha gacha) => GachaManager.IsFreeDraw(gacha)
        ? LanguageManager.Get("gachaFree")
        : string.Format(CultureInfo.InvariantCulture, priceFormat, gacha.price);
}
