namespace Yorunami.Client;

/// <summary>Puts a disc into a unit's slot, from the stock or from another unit.</summary>
public sealed class DiskEmquipApi : DiscApi
{
    /// <summary>The disc that was put into the slot, or null until the server has confirmed it.</summary>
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
