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

    /// <summary>Logs in to the same account in another game, which ends the one that has played it.</summary>
    public BareClient PlayElsewhere(PreparedAccount account, WayIn way = WayIn.OwnCode)
    {
        var game = new BareClient(this);
        if (way == WayIn.Handover) account = TakeOver(account, IssueHandover(account));
        if (way == WayIn.Sns) game.LogInBySns(LinkSns(account));
        else game.LogIn(account.PlayerId, account.Code);
        return game;
    }

    private string LinkSns(PreparedAccount account)
    {
        var id = $"sns {account.PlayerId}";
        Change(account.PlayerId, player => player.Account.Sns = SnsLink.To(BareClient.SnsType, id));
        return id;
    }

    /// <summary>On the old device: the code for <see cref="TakeOver"/>.</summary>
    public string IssueHandover(PreparedAccount account)
    {
        using var title = new BareClient(this);
        var owner = new { playerId = account.PlayerId, verificationCode = account.Code, leadPass = "pass" };
        return (string)title.Demand(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, owner).Answer["record"]!["leadCode"]!;
    }

    /// <returns>The account as the new device has it. The old one is shut out.</returns>
    public PreparedAccount TakeOver(PreparedAccount account, string leadCode)
    {
        using var title = new BareClient(this);
        var device = new { deviceToken = Path.GetRandomFileName(), leadCode, leadPass = "pass", queryFlag = false };
        var verified = title.Demand(ApiPaths.DEVICE_CHANGE_VERIFY, device).Answer["verifyInfo"]!;
        return account with { Code = (string)verified["verificationCode"]! };
    }
}
