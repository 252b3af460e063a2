namespace Yorunami.Client;

/// <summary>A stand of the shop, together with the entry or the offer that it sells.</summary>
public sealed partial class ShopItemScript : Component
{
    public const int RegularTab = 1, TimeSale = 2, FestivalTab = 3;

    [Wired] public WareStand stand = null!;
    [Wired] public GameImage effectImage = null!;
    [Wired] public Text additionalText = null!;
    [Wired] public UnitStars stars = null!;
    public int type = RegularTab;

    public Signal<ShopItemScript> Tapped { get; } = new();

    /// <summary>The shop's entry, or null on a stand of the time sale.</summary>
    public MShop? _data { get; private set; }

    /// <summary>The offer of the time sale, or null on another stand.</summary>
    public MDiscontShop? _discountShopData { get; private set; }

    public bool isSaled { get => stand.IsSold; set => stand.IsSold = value; }

    /// <summary>
    /// Whether the player has enough money for an offer of the time sale. For a price in crystals or real money this is always
    /// true, but all offers cost gold.
    /// </summary>
    public static bool checkIsMoneyEnough(int priceType, int price)
    {
        if (priceType is >= PriceType.Yen and <= PriceType.Crystals) return true;
        return Price.Of(priceType, price) is { Currency: not null, IsShort: false };
    }

    public void setData(MShop row)
    {
        if (Ware.Of(row) is not { } ware)
        {
            HideFaulty("商品数据有误:" + row.m_product_package_id);
            return;
        }

        _data = row;
        row.priceString = ware.Price.Text; // For the question before the purchase.
        Show(ware);
        SetEffectImage(row.effect_resource_name);
        SetBuyLimitedInfo();
    }

    /// <summary>Shows the offer of the time sale with this index in <see cref="DiscountShopData.listItemId"/>.</summary>
    public void setData(int position)
    {
        var lineup = DataManage.GetInstance().discountShopData;
        var id = lineup.listItemId![position];
        _discountShopData = MasterDataManage.GetMasterData<MDiscontShop>(id);
        if (_discountShopData is null)
        {
            HideFaulty("discountShop数据错误:" + id);
            return;
        }

        Show(Ware.Of(_discountShopData));
        isSaled = lineup.listBoughtId?.Contains(id) ?? false;
    }

    public void OnPointerClick()
    {
        if (stand.IsSold) stand.SaySoldOut();
        else if (checkIsCanBuy()) Tapped.Invoke(this);
        else Offers.Notice(LanguageManager.Get("shopNotBuy")).Show();
    }

    // Despite its name, CheckIsLimit returns true if the limit allows the purchase.
    private bool checkIsCanBuy() => type != RegularTab || CheckIsLimit();

    private void Show(Ware ware)
    {
        stand.Show(ware);
        additionalText.Value = "+" + GameUtilTool.NumberThreeSprite(ware.Extra);
        additionalText.Owner.SetActive(ware.Extra > 0);
        if (_discountShopData is { } offer) SetDiscountShopStar(offer);
    }

    private void SetEffectImage(string picture)
    {
        effectImage.Owner.SetActive(picture != "");
        if (picture != "") UIIconFactory.GetShopItemIcon(effectImage, picture);
    }

    private void SetDiscountShopStar(MDiscontShop offer)
    {
        var count = RewardFacts.Of(offer.m_resource_type_id_product, offer.m_id_product)?.Stars ?? 0;
        stars.Owner.SetActive(count > 0);

        // A unit that can't evolve any further counts as evolved.
        UnitStars.Show(stars.plain, stars.evolved, count, isEvolved: offer.mUnitProduct is { mUnitIdAfterEvolution: 0 });
    }

    private void HideFaulty(string warning)
    {
        Log.Warning(warning);
        Owner.SetActive(false);
    }
}
