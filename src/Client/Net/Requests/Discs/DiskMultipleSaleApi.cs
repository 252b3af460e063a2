namespace Yorunami.Client;

/// <summary>Sells several discs that no unit wears.</summary>
public sealed class DiskMultipleSaleApi : DiscApi
{
    /// <param name="discIds">The ids of the discs, joined by commas.</param>
    public void Request(string discIds) => Launch(ApiPaths.DISK_MULTIPLE_SALE, ("playerId", PlayerId), ("discIds", discIds));

    protected override void SuccessCallBack(ResponseModel responseModel) => DiskControl.Shown?.ServerBackSaleDisks();
}
