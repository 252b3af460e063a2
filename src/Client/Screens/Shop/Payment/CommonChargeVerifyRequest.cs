namespace Yorunami.Client;

/// <summary>
/// Has the server verify one purchase with real money. However that ends, this component calls back once and removes itself.
/// </summary>
public sealed class CommonChargeVerifyRequest : Component
{
    private Action<string?, StoreProduct> callback = null!;

    public StoreProduct mProduct { get; private set; } = null!;

    /// <summary>
    /// Sends the purchase's receipt to the server. A receipt that can't be read isn't sent. Then this calls back at once, with
    /// the same code as if the server had refused the purchase.
    /// </summary>
    /// <param name="callBack">
    /// Called at the end, with the code of the server's answer, such as <see cref="ApiInfoCode.SUCCESS"/>, or with null if there
    /// was no answer.
    /// </param>
    public void InitRequestData(StoreProduct product, Action<string?, StoreProduct> callBack)
    {
        mProduct = product;
        callback = callBack;
        if (StoreReceipt.Read(product.receipt) is not { } receipt)
        {
            EngineLog.Warning($"The receipt for {product.id} can't be read");
            MessageBoxManage.Tell("storeDamaged");
            BuyCallBack(ApiInfoCode.CODE_991);
            return;
        }

        // The receipts of the desktop's store are sent in the same form as those of an Android store.
        this.Ask<PaymentCheckApi>(request => request.SendAndroidProductInfo(receipt.Signature, receipt.Json))
            .Then(TellWhatCame)
            .Ended(check => BuyCallBack(check.Code));
    }

    // The box shows what was bought, since the order may have been placed days ago.
    private void TellWhatCame()
    {
        var ware = Ware.Of(mProduct.id);
        MessageBoxManage.ShowOneBtnPopup(
            LanguageManager.Get("shopBuySccuess"), inset: ware is null ? null : WareCard.Inset(ware));
    }

    private void BuyCallBack(string? code)
    {
        if (IsGone) return;
        Destroy();
        callback(code, mProduct);
    }
}
