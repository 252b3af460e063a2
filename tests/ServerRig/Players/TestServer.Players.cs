namespace Yorunami.ServerRig;

// Makes players who have come further than a test has the time to play.
public sealed partial class TestServer
{
    private static readonly IPreparation[] Preparations = Found.All<IPreparation>();

    /// <summary>Registers a player, logs them in once, and gives them everything that this kind of prepared player has.</summary>
    /// <param name="arrange">Makes further changes that only this test needs.</param>
    /// <param name="name">The player's name, which no other player on the server may have.</param>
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

    /// <summary>Changes a player on the server, without a request from their client.</summary>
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

    /// <summary>Asks for a handover code as the account's old device. <see cref="TakeOver"/> needs that code.</summary>
    public string IssueHandover(PreparedAccount account)
    {
        using var title = new BareClient(this);
        var owner = new { playerId = account.PlayerId, verificationCode = account.Code, leadPass = "pass" };
        return (string)title.Demand(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, owner).Answer["record"]!["leadCode"]!;
    }

    /// <summary>Takes over an account on a new device, which shuts out the old one.</summary>
    /// <returns>The account with the new device's code.</returns>
    public PreparedAccount TakeOver(PreparedAccount account, string leadCode)
    {
        using var title = new BareClient(this);
        var device = new { deviceToken = Path.GetRandomFileName(), leadCode, leadPass = "pass", queryFlag = false };
        var verified = title.Demand(ApiPaths.DEVICE_CHANGE_VERIFY, device).Answer["verifyInfo"]!;
        return account with { Code = (string)verified["verificationCode"]! };
    }
}
