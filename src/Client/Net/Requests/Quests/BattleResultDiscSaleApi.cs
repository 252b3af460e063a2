/*
 * Sells the disc with the given id, with checkNewDay off for this request.
 */
namespace Yorunami.Client;

public sealed class BattleResultDiscSaleApi : ServiceAPI
{
    public void Request(int discId)
    {
        checkNewDay = false;
        Launch(ApiPaths.DISK_SALE, ("playerId", DataManage.GetInstance().playerData?.playerId), ("discId", discId));
    }
}
