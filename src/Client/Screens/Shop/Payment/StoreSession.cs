namespace Yorunami.Client;

/// <summary>
/// The store and its open orders, for one player and one run of the game. The next session gets from the store again what this
/// one has left open.
/// </summary>
internal sealed class StoreSession
{
    private readonly (DataManage Run, int PlayerId) customer = Customer;

    /// <summary>The store, or null until it is ready.</summary>
    public IStoreController? Store { get; set; }

    public List<OpenOrder> Orders { get; } = [];

    public bool IsOver => customer != Customer;

    // The data object of the present run, which a restart replaces, and the id of the present player.
    private static (DataManage, int) Customer =>
        (DataManage.GetInstance(), DataManage.GetInstance().playerData?.playerId ?? 0);
}
