using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A change to the player's discs. Its reply always reaches the store, and the disc screen if it is up.</summary>
public abstract class DiscApi : ServiceAPI
{
    protected static int? PlayerId => DataManage.GetInstance().playerData?.playerId;

    /// <summary>Sends nothing while another is under way.</summary>
    public static T? Begin<T>(Action<T> fill) where T : DiscApi, new() =>
        SceneConstant.networkController.Get<DiscApi>() == null ? SceneConstant.UIContainer.Ask(fill) : null;

    /// <summary>Takes the disc that the reply has under this key, if any.</summary>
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
