namespace Yorunami.ServerRig;

// Players who are further on than a test can afford to play them.
public sealed partial class TestServer
{
    private static readonly IPreparation[] Preparations = Found.All<IPreparation>();

    /// <summary>Registers a player, logs them in once, and brings them that far.</summary>
    /// <param name="arrange">What this one test needs beyond that.</param>
    /// <param name="name">Each player of a server needs their own.</param>
    public PreparedAccount Prepare(Prepared kind, Action<Draft>? arrange = null, string? name = null)
    {
        using var client = new BareClient(this);
        client.Join(name ?? Career.NameOf(kind), skipsTutorial: kind != Prepared.New);
        var account = new PreparedAccount(kind, client.PlayerId, client.AccountCode, 0);
        Arrange(account, draft =>
        {
            Career.Prepare(draft);
            foreach (var preparation in Preparations) preparation.Prepare(draft);
            arrange?.Invoke(draft);
            account = account with { TutorialStep = draft.Player.State<TutorialProgress>().Step };
        });
        return account;
    }

    /// <summary>Changes a player behind their client's back.</summary>
    public void Arrange(PreparedAccount account, Action<Draft> change) =>
        Change(account.PlayerId, player => change(new Draft(this, player, account.Kind)));
}
