using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The reply updates the stored discs, and the disc screen if it is open.</summary>
public abstract class DiscApi : ServiceAPI
{
    protected static int? PlayerId => DataManage.GetInstance().playerData?.playerId;

    /// <summary>
    /// Sends a request. If another one about discs is still waiting for its reply, this does nothing and returns null.
    /// </summary>
    public static T? Begin<T>(Action<T> fill) where T : DiscApi, new() =>
        SceneConstant.networkController.Get<DiscApi>() == null ? SceneConstant.UIContainer.Ask(fill) : null;

    /// <summary>Stores the disc that the reply has under the given key, and returns it, or null if there is none.</summary>
    protected static DiscData? TakeMoved(JsonObject answer, string key)
    {
        if (answer.Object(key) is not { } record) return null;
        var disc = new DiscData();
        disc.Decode(record);
        DataManage.GetInstance().StoreMovedDisc(disc);
        DiskControl.Shown?.ServerUpdateDisk(disc);
        return disc;
    }
}
