/*
 * Asks the server to sell one disc, and deletes it locally once the request is granted.
 */
namespace Yorunami.Client;

/// <summary>Sells a disc that no unit wears.</summary>
public sealed class DiskSaleApi : DiscApi
{
    public void Request(int discId) => Launch(ApiPaths.DISK_SALE, ("playerId", PlayerId), ("discId", discId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        // The reply, not the request, names the disc to delete.
        var discId = responseModel.API_INFO.Int("removed", DiscData.None);
        DataManage.GetInstance().DeleteDiscData(discId);
        DiskControl.Shown?.ServerBackSaleDisk(discId);
    }
}
