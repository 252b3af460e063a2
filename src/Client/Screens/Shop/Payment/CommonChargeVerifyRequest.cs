namespace Yorunami.Client;

/// <summary>The verification of one purchase. It calls back exactly once, however it ends, and removes itself.</summary>
public sealed class CommonChargeVerifyRequest : Component
{
    private Action<string?, StoreProduct> callback = null!;

    public StoreProduct mProduct { get; private set; } = null!;

    /// <summary>A receipt that can't be read ends at once, as the server would end it.</summary>
    public void InitRequestData(StoreProduct product, Action<string?, StoreProduct> callBack)
    {
        (mProduct, callback) = (product, callBack);
        if (StoreReceipt.Read(product.receipt) is not { } receipt)
        {
            EngineLog.Warning($"The receipt for {product.id} can't be read");
            MessageBoxManage.Tell("storeDamaged");
            BuyCallBack(ApiInfoCode.CODE_991);
            return;
        }

        this.Ask<PaymentCheckApi>(request => request.SendAndroidProductInfo(receipt.Signature, receipt.Json))
            .Then(TellWhatCame)
            .Ended(check => BuyCallBack(check.Code));
    }

    // An order may come days after it was placed.
    private void TellWhatCame() => MessageBoxManage.ShowOneBtnPopup(
        LanguageManager.Get("shopBuySccuess"), inset: Ware.Of(mProduct.id) is { } ware ? WareCard.Inset(ware) : null);

    private void BuyCallBack(string? code)
    {
        if (IsGone) return;
        Destroy();
        callback(code, mProduct);
    }
}
