/*
 * Draws one ware with its price, and switches its look between for sale, sold out and lit.
 * ShopItemScript calls Show and sets IsSold and ComesBack, whose setters change the stand at once.
 * The hover handlers only note where the pointer is. OnLateFrame combines this with IsSold and the
 * kept price, so a stand that sells out under the pointer goes dark without another pointer event.
 */
namespace Yorunami.Client;

/// <summary>A place on a shop's shelf, with a ware, its name and its price.</summary>
public sealed class WareStand : Component, IHoverHandler
{
    private const float SoldAlpha = 0.45f, SoldPlateAlpha = 0.6f, GlowSeconds = 0.12f;

    [Wired] public WarePicture picture = null!;
    [Wired] public AlphaGroup goods = null!, plate = null!;
    [Wired] public DropIn drop = null!;
    [Wired] public Text itemName = null!, amountText = null!, payText = null!, soldNoteText = null!;
    [Wired] public Image priceIcon = null!, glow = null!;
    [Wired] public SceneObject priceTag = null!, litTag = null!, soldStamp = null!, soldNote = null!;

    private Price price;
    private bool isPointedAt;

    public bool IsSold
    {
        get;
        set
        {
            // The note takes the place of the price tag, so just one of the two is switched on.
            field = value;
            goods.Alpha = value ? SoldAlpha : 1;
            plate.Alpha = value ? SoldPlateAlpha : 1;
            soldStamp.SetActive(value);
            soldNote.SetActive(value);
            priceTag.SetActive(!value);
        }
    }

    /// <summary>
    /// Whether a ware that is sold out will be on sale again. A note on the stand tells this to the player. For the time sale it
    /// stays true, since its offers can come again.
    /// </summary>
    public bool ComesBack
    {
        get;
        set
        {
            // The initial true goes straight into the field without running this setter, so the
            // label keeps its own text until the first assignment.
            field = value;
            soldNoteText.Value = LanguageManager.Get(value ? "shopSoldNote" : "shopSoldForGood");
        }
    } = true;

    public void SaySoldOut()
    {
        UiSound.Cancel();
        Toast.Show(LanguageManager.Get(ComesBack ? "shopNotBuy" : "shopSoldForGood"));
    }

    public void Show(Ware ware)
    {
        price = ware.Price;
        picture.Show(ware);
        itemName.Value = ware.Name;
        payText.Value = price.Text;
        amountText.Value = AmountOf(ware);
        priceIcon.Sprite = price.Currency?.Icon;
        priceIcon.Owner.SetActive(price.Currency is not null);
    }

    public void OnEnter(PointerEvent pointer) => isPointedAt = true;

    public void OnExit(PointerEvent pointer) => isPointedAt = false;

    protected override void OnLateFrame()
    {
        var isLit = isPointedAt && !IsSold;
        litTag.SetActive(isLit);
        // Unscaled time keeps the fade going when game time is slowed or stopped. A frame of 0.03
        // seconds moves the alpha by 0.25, so a full fade then takes four frames.
        var step = Clock.UnscaledDelta / GlowSeconds;
        glow.RendererAlpha = Math.Clamp(glow.RendererAlpha + (isLit ? step : -step), 0, 1);
        glow.Enabled = glow.RendererAlpha > 0;

        var unlitColour = price.IsShort ? Palette.Danger : Palette.InkButton;
        payText.Color = isLit ? Palette.White : unlitColour;
    }

    private static string AmountOf(Ware ware)
    {
        // Minutes take precedence over the amount. Without them, an amount of 0 or 1 leaves the
        // text empty.
        if (ware.Minutes > 0) return LanguageManager.Get("shopMinutes", ware.Minutes);
        if (ware.Amount < 2) return "";
        var number = GameUtilTool.NumberThreeSprite(ware.Amount);
        return ware.Kind switch
        {
            ShopType.COIN => LanguageManager.Get("shopPieces", number),
            ShopType.GOLD or ShopType.MISSION_EN => "+" + number,
            _ => "×" + number,
        };
    }
}
