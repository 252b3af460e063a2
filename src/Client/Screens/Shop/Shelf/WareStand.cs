namespace Yorunami.Client;

/// <summary>One place on any shelf: name, ware and price tag. It lights up under the pointer unless it is sold out.</summary>
public sealed class WareStand : Component, IHoverHandler
{
    private const float SoldAlpha = 0.45f, SoldPlateAlpha = 0.6f, GlowSeconds = 0.12f;

    [Wired] public WarePicture picture = null!;
    [Wired] public AlphaGroup goods = null!, plate = null!;
    [Wired] public DropIn drop = null!;
    [Wired] public Text itemName = null!, amountText = null!, payText = null!, soldWords = null!;
    [Wired] public Image priceIcon = null!, glow = null!;
    [Wired] public SceneObject priceTag = null!, litTag = null!, soldMark = null!, soldNote = null!;

    private Price price;
    private bool isPointedAt;

    public bool IsSold
    {
        get;
        set
        {
            field = value;
            (goods.Alpha, plate.Alpha) = value ? (SoldAlpha, SoldPlateAlpha) : (1, 1);
            soldMark.SetActive(value);
            soldNote.SetActive(value);
            priceTag.SetActive(!value);
        }
    }

    /// <summary>After it has sold out; what is never on sale again promises nothing.</summary>
    public bool ComesBack
    {
        get;
        set
        {
            field = value;
            soldWords.Value = LanguageManager.Get(value ? "shopSoldNote" : "shopSoldForGood");
        }
    } = true;

    /// <summary>For a tap on what can't be had.</summary>
    public void SaySoldOut()
    {
        UiSound.Cancel();
        Toast.Show(LanguageManager.Get(ComesBack ? "shopNotBuy" : "shopSoldForGood"));
    }

    public void Show(Ware ware)
    {
        price = ware.Price;
        picture.Show(ware);
        (itemName.Value, payText.Value, amountText.Value) = (ware.Name, price.Text, AmountOf(ware));
        priceIcon.Sprite = price.Money?.Icon;
        priceIcon.Owner.SetActive(price.Money is not null);
    }

    public void OnEnter(PointerEvent pointer) => isPointedAt = true;

    public void OnExit(PointerEvent pointer) => isPointedAt = false;

    protected override void OnLateFrame()
    {
        var isLit = isPointedAt && !IsSold;
        litTag.SetActive(isLit);
        glow.RendererAlpha = Math.Clamp(glow.RendererAlpha + (isLit ? 1 : -1) * Clock.UnscaledDelta / GlowSeconds, 0, 1);
        glow.Enabled = glow.RendererAlpha > 0;
        payText.Color = isLit ? Palette.White : price.IsShort ? Palette.Danger : Palette.InkButton;
    }

    private static string AmountOf(Ware ware)
    {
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
