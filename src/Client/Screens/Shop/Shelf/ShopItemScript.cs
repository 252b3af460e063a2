namespace Yorunami.Client;

/// <summary>A cell of the shop: a regular row, an offer of the time sale, or a row of the festival's tab.</summary>
public sealed partial class ShopItemScript : Component
{
    public const int Regular = 1, Discount = 2, DropEvent = 3;

    [Wired] public WareStand stand = null!;
    [Wired] public GameImage effectImage = null!;
    [Wired] public Text additionalText = null!;
    [Wired] public UnitStars stars = null!;
    public int type = Regular;

    /// <summary>Tells of a tap on goods that can be had.</summary>
    public Signal<ShopItemScript> Tapped { get; } = new();

    public MShop? _data { get; private set; }
    public MDiscontShop? _discountShopData { get; private set; }

    /// <summary>The offer of the time sale has been bought.</summary>
    public bool isSaled { get => stand.IsSold; set => stand.IsSold = value; }

    /// <summary>Crystals always count as enough here: no offer of the time sale costs any.</summary>
    public static bool checkIsMoneyEnough(int priceType, int price) => priceType is >= PriceType.Yen and <= PriceType.Crystals
        || Price.Of(priceType, price) is { Money: not null, IsShort: false };

    public void setData(MShop row)
    {
        if (Ware.Of(row) is not { } ware)
        {
            Withdraw("商品数据有误:" + row.m_product_package_id);
            return;
        }

        (_data, row.priceString) = (row, ware.Price.Text);
        Show(ware);
        SetEffectImage(row.effect_resource_name);
        SetBuyLimitedInfo();
    }

    /// <param name="position">In the line-up of the time sale.</param>
    public void setData(int position)
    {
        var lineup = DataManage.GetInstance().discountShopData;
        var id = lineup.listItemId![position];
        _discountShopData = MasterDataManage.GetMasterData<MDiscontShop>(id);
        if (_discountShopData is null)
        {
            Withdraw("discountShop数据错误:" + id);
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

    private bool checkIsCanBuy() => type != Regular || CheckIsLimit();

    private void Show(Ware ware)
    {
        stand.Show(ware);
        additionalText.Value = "+" + GameUtilTool.NumberThreeSprite(ware.Extra);
        additionalText.Owner.SetActive(ware.Extra > 0);
        if (type == Discount) SetDiscountShopStar(_discountShopData!);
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
        UnitStars.Show(stars.plain, stars.evolved, count, isEvolved: offer.mUnitProduct is { mUnitIdAfterEvolution: 0 });
    }

    private void Withdraw(string warning)
    {
        Log.Warning(warning);
        Owner.SetActive(false);
    }
}
