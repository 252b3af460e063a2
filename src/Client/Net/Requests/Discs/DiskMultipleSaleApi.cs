namespace Yorunami.Client;

/// <summary>Sells several discs of the stock. The reply's update has taken them from the store.</summary>
public sealed class DiskMultipleSaleApi : DiscApi
{
    /// <param name="discIds">Joined by commas.</param>
    public void Request(string discIds) => Launch(ApiPaths.DISK_MULTIPLE_SALE, ("playerId", PlayerId), ("discIds", discIds));

    protected override void SuccessCallBack(ResponseModel responseModel) => DiskControl.Shown?.ServerBackSaleDisks();
}
