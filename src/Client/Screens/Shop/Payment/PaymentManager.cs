namespace Yorunami.Client;

/// <summary>
/// Runs the purchases with real money, though the <see cref="PracticeStore"/> takes none. The player buys in a store, and then
/// the server verifies the purchase. Until the server has done that, the purchase stays open, and the store reports it again at
/// the next start.
/// </summary>
public sealed partial class PaymentManager : Component, IStoreListener
{
    private static readonly PerHost<PaymentManager?> Kept = new();

    private StoreSession? lastSession;
    private MessageBoxData? buyingBox;
    private bool isPause;

    public static PaymentManager Instance
    {
        get
        {
            if (!IsAlive(Kept.Value))
                Kept.Value = new SceneObject("PaymentManager", SDKTool.Instance.objSDK).Add<PaymentManager>();
            return Kept.Value;
        }
    }

    public List<string> productIDs { get; } = [];

    public bool initing => Session is { Store: null };

    public bool IsInitialized => Session is { Store: not null };

    /// <summary>Starts the store unless that has been done, and returns it, or null until it is ready.</summary>
    public IStoreController? storeController
    {
        get
        {
            if (!IsInitialized) Init(forceInit: false);
            return Session?.Store;
        }
    }

    // The session of the present player, or null if the store hasn't been started for them. The last session may have ended,
    // since this object outlives a restart and a change of the account.
    private StoreSession? Session => lastSession is { IsOver: false } ? lastSession : null;

    /// <summary>Whether an entry of the shop can't be sold now, because of its dates or of this platform.</summary>
    public static bool CheckIsExpired(MShop row)
    {
        var now = GlobalManager.GetInstance().NowDateTime;
        var isInTime = now > row.product_effective_start_time && now < row.product_effective_end_time;
        var isForThisPlatform = row.platform == 0 || row.platform == UpdateInfoManager.platForm;
        return !isInTime || !isForThisPlatform;
    }

    /// <summary>Starts the store, and returns whether this call has done so.</summary>
    /// <param name="forceInit">Whether to start the store anew if it has been started already.</param>
    public bool Init(bool forceInit)
    {
        AddProductIds();
        if (!forceInit && Session is not null) return false;
        lastSession = new StoreSession();
        var store = Host.Provided<IStoreClient>() ?? Owner.GetOrAdd<PracticeStore>();
        store.Initialize(this, new StoreConfiguration(ServiceConfigUtil.Common.StoreKey, [.. productIDs]));
        return true;
    }

    /// <summary>
    /// Lets the player buy a product in the store, and returns whether the store can sell it now. If earlier purchases are still
    /// open, those are verified, and nothing new is bought this time.
    /// </summary>
    public bool BuyProduct(string productID)
    {
        if (storeController is not { } store || _purchaseInProgress) return false;

        ShowBuyingBox();

        // Closes the popup that shows what a package holds.
        EngineEventManager.Post(EngineEventType.SHOP_PACKAGE_ENTER_BUY_EVENT);
        if (store.WithId(productID) is not { availableToPurchase: true } product)
        {
            // An earlier purchase of the product may still be open. It has to be settled first.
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
        // A box of this type has no buttons, and only says that the game is busy.
        buyingBox = new MessageBoxData { type = MessageBoxType.Unknown, msg = "Coin Buying..." };
        buyingBox.Show();
    }

    public void HideBuyingBox() => buyingBox?.Close();

    /// <summary>
    /// Does nothing, since the store reports open purchases by itself. Stores of other platforms have to be asked for them.
    /// </summary>
    public void RestorePurchases() { }

    void IStoreListener.OnInitialized(IStoreController controller)
    {
        Session?.Store = controller;
        RestorePurchases();
    }

    void IStoreListener.OnInitializeFailed(string reason) => lastSession = null;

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

    private void AddProductIds()
    {
        var onSale = MasterDataManage.All<MShop>().Where(row => row.product_identifler != "" && !CheckIsExpired(row));
        var newIds = onSale.Select(row => row.product_identifler).Except(productIDs).ToList();
        productIDs.AddRange(newIds);
    }
}
