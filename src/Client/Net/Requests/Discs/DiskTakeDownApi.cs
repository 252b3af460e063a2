/*
 * Sends a unit and slot but no disc id; the reply tells which disc came out.
 */
namespace Yorunami.Client;

/// <summary>Takes the disc out of a unit's slot.</summary>
public sealed class DiskTakeDownApi : DiscApi
{
    public void Request(int unitId, int slot)
    {
        UiSound.Play("22_DiscSet");
        Launch(ApiPaths.DISK_UNINSTALL, ("playerId", PlayerId), ("slot", slot), ("unitId", unitId));
    }

    /// <summary>
    /// Without an "oldDisc" object, TakeMoved changes nothing.
    /// </summary>
    protected override void SuccessCallBack(ResponseModel responseModel) => TakeMoved(responseModel.API_INFO, "oldDisc");
}
