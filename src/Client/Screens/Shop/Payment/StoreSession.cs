namespace Yorunami.Client;

/// <summary>
/// What one player has with the store in one run of the game: each has orders of their own, and the next session brings again
/// what was left open.
/// </summary>
internal sealed class StoreSession
{
    private readonly (DataManage Run, int PlayerId) customer = Customer;

    /// <summary>None until it is ready.</summary>
    public IStoreController? Store { get; set; }

    public List<OpenOrder> Orders { get; } = [];

    public bool IsOver => customer != Customer;

    private static (DataManage, int) Customer =>
        (DataManage.GetInstance(), DataManage.GetInstance().playerData?.playerId ?? 0);
}
