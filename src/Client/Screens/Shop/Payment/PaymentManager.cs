namespace Yorunami.Client;

/// <summary>
/// Buys in the store and has the server verify each purchase. Only then is it confirmed: until that it stays open in the
/// store, which reports it again at the next start. This file holds the store's side.
/// </summary>
public sealed partial class PaymentManager : Component, IStoreListener
{
    private static readonly PerHost<PaymentManager?> Kept = new();

    private StoreSession? session;
    private MessageBoxData? buying;
    private bool isPause;

    public static PaymentManager Instance => IsAlive(Kept.Value)
        ? Kept.Value
        : Kept.Value = new SceneObject("PaymentManager", SDKTool.Instance.objSDK).Add<PaymentManager>();

    /// <summary>What has been registered with the store.</summary>
    public List<string> productIDs { get; } = [];

    public bool initing => Session is { Store: null };

    public bool IsInitialized => Session is { Store: not null };

    /// <summary>None until the store is ready; asking starts it.</summary>
    public IStoreController? storeController
    {
        get
        {
            if (!IsInitialized) Init(forceInit: false);
            return Session?.Store;
        }
    }

    // This object outlives handovers and restarts.
    private StoreSession? Session => session is { IsOver: true } ? session = null : session;

    public static bool CheckIsExpired(MShop row) => GlobalManager.GetInstance().NowDateTime is var now
        && (now <= row.product_effective_start_time || now >= row.product_effective_end_time
            || (row.platform != 0 && row.platform != UpdateInfoManager.platForm));

    /// <summary>Says whether the store has been started by this call.</summary>
    public bool Init(bool forceInit)
    {
        GetAllCoinId();
        if (!forceInit && Session is not null) return false;
        session = new StoreSession();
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
        buying = new MessageBoxData { type = MessageBoxType.Unknown, msg = "Coin Buying..." };
        buying.Show();
    }

    public void HideBuyingBox() => buying?.Close();

    /// <summary>Only the stores of other platforms must be asked for open purchases. This one reports them by itself.</summary>
    public void RestorePurchases() { }

    void IStoreListener.OnInitialized(IStoreController controller)
    {
        Session?.Store = controller;
        RestorePurchases();
    }

    void IStoreListener.OnInitializeFailed(string reason) => session = null;

    void IStoreListener.ProcessPurchase(StoreProduct product)
    {
        if (!currentProducts.Contains(product)) Session?.Orders.Add(new OpenOrder(product));
        if (!isPause) CheckProduct();
    }

    void IStoreListener.OnPurchaseFailed(StoreProduct product, string reason) => HideBuyingBox();

    protected override void OnApplicationPaused(bool paused)
    {
        isPause = paused;
        if (!paused && _purchaseInProgress) CheckProduct();
    }

    private void GetAllCoinId()
    {
        var onSale = MasterDataManage.All<MShop>().Where(row => row.product_identifler != "" && !CheckIsExpired(row));
        productIDs.AddRange([.. onSale.Select(row => row.product_identifler).Except(productIDs)]);
    }
}
