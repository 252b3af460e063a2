namespace Yorunami.Client;

/// <summary>
/// Buys in the store and has the server verify each purchase. Only then is it confirmed: until that it stays open in the
/// store, which reports it again at the next start. This file holds the store's side.
/// </summary>
public sealed partial class PaymentManager : Component, IStoreListener
{
    private const string BuyingText = "Coin Buying...";

    private static readonly PerHost<PaymentManager?> Kept = new();

    private IStoreController? _storeController;
    private bool _purchaseInProgress, isPause, isBuying;
    private (DataManage Run, int PlayerId) customer;

    public static PaymentManager Instance => IsAlive(Kept.Value)
        ? Kept.Value
        : Kept.Value = new SceneObject("PaymentManager", SDKTool.Instance.objSDK).Add<PaymentManager>();

    /// <summary>What has been registered with the store.</summary>
    public List<string> productIDs { get; } = [];

    public bool initing { get; private set; }

    public bool IsInitialized => _storeController is not null;

    /// <summary>None until the store is ready; asking starts it.</summary>
    public IStoreController? storeController
    {
        get
        {
            ForgetFormerCustomer();
            if (!IsInitialized) Init(forceInit: false);
            return _storeController;
        }
    }

    public static bool CheckIsExpired(MShop row) => GlobalManager.GetInstance().NowDateTime is var now
        && (now <= row.product_effective_start_time || now >= row.product_effective_end_time
            || (row.platform != 0 && row.platform != UpdateInfoManager.platForm));

    /// <summary>Says whether the store has been started by this call.</summary>
    public bool Init(bool forceInit)
    {
        GetAllCoinId();
        if (!forceInit && (IsInitialized || initing)) return false;
        initing = true;
        var store = Host.Provided<IStoreClient>() ?? Owner.GetOrAdd<PracticeStore>();
        store.Initialize(this, new StoreConfiguration(ServiceConfigUtil.Common.StoreKey, [.. productIDs]));
        return true;
    }

    /// <summary>Says whether a purchase, or the verification of earlier ones, has been started.</summary>
    public bool BuyProduct(string productID)
    {
        if (storeController is not { } store || _purchaseInProgress) return false;
        ShowBuyingBox();
        EngineEventManager.Post(EngineEventType.SHOP_PACKAGE_ENTER_BUY_EVENT);
        if (store.WithId(productID) is not { availableToPurchase: true } product)
        {
            HideBuyingBox();
            CheckProduct();
            return false;
        }

        if (currentProducts.Count > 0) CheckProduct();
        else store.InitiatePurchase(product);
        return true;
    }

    public void ShowBuyingBox()
    {
        isBuying = true;
        new MessageBoxData { type = MessageBoxType.Unknown, msg = BuyingText }.Show();
    }

    public void HideBuyingBox()
    {
        isBuying = false;
        if (MessageBoxManage.IsNUll) return;
        if (MessageBoxManage.GetInstance().showData is { type: MessageBoxType.Unknown, msg: BuyingText })
            EngineEventManager.Post(EngineEventType.HIDE_MESSAGE_BOX);
    }

    /// <summary>Only the stores of other platforms must be asked for open purchases. This one reports them by itself.</summary>
    public void RestorePurchases() { }

    void IStoreListener.OnInitialized(IStoreController controller)
    {
        (_storeController, initing) = (controller, false);
        RestorePurchases();
    }

    void IStoreListener.OnInitializeFailed(string reason) => initing = false;

    void IStoreListener.ProcessPurchase(StoreProduct product)
    {
        _purchaseInProgress = true;
        if (!currentProducts.Contains(product)) currentProducts.Add(product);
        if (!isPause) CheckProduct();
    }

    void IStoreListener.OnPurchaseFailed(StoreProduct product, string reason)
    {
        _purchaseInProgress = false;
        HideBuyingBox();
    }

    protected override void OnApplicationPaused(bool paused)
    {
        isPause = paused;
        if (!paused && _purchaseInProgress) CheckProduct();
    }

    // The box may have been waiting behind another when the purchase ended.
    protected override void OnFrame()
    {
        if (!isBuying) HideBuyingBox();
    }

    private void GetAllCoinId()
    {
        var onSale = MasterDataManage.All<MShop>().Where(row => row.product_identifler != "" && !CheckIsExpired(row));
        productIDs.AddRange([.. onSale.Select(row => row.product_identifler).Except(productIDs)]);
    }

    // This object outlives handovers and restarts. Each player has orders of their own, and each start brings what was left open.
    private void ForgetFormerCustomer()
    {
        var store = DataManage.GetInstance();
        var present = (store, store.playerData?.playerId ?? 0);
        if (present == customer) return;
        (customer, _storeController, initing, _purchaseInProgress) = (present, null, false, false);
        currentProducts.Clear();
    }
}
