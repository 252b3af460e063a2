namespace Yorunami.Client;

/// <summary>Puts a disc into a unit's slot, from the stock or from another unit.</summary>
public sealed class DiskEmquipApi : DiscApi
{
    public DiscData? Installed { get; private set; }

    public void Request(int discId, int unitId, int slot)
    {
        UiSound.Play("22_DiscSet");
        Launch(ApiPaths.DISK_INSTALL, ("playerId", PlayerId), ("discId", discId), ("slot", slot), ("unitId", unitId));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        TakeMoved(responseModel.API_INFO, "oldDisc");
        Installed = TakeMoved(responseModel.API_INFO, "newDisc");
    }
}
