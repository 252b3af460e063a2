namespace Yorunami.Server.Tests;

/// <summary>
/// A test with a server of its own, on which one player has logged in. The test fails if the server has logged an error.
/// </summary>
public abstract class ServerTest : IDisposable
{
    /// <param name="extras">The test's own features and deeds.</param>
    protected ServerTest(params Type[] extras) : this(Townspeople.Absent, extras)
    {
    }

    /// <summary>Starts a server with townspeople. One of them is called ソラ, so the player's name is そら there.</summary>
    protected ServerTest(Townspeople townspeople, params Type[] extras)
    {
        Server = new TestServer(townspeople: townspeople, extras: extras);
        Sora = Join(townspeople == Townspeople.Absent ? "ソラ" : "そら");
    }

    protected TestServer Server { get; }

    /// <summary>The player's client.</summary>
    protected BareClient Sora { get; private set; }

    /// <summary>The server's time in Unix milliseconds.</summary>
    protected long Now => Server.Now.ToUnixTimeMilliseconds();

    public void Dispose()
    {
        Server.Dispose();
        Assert.Empty(Server.Log.Errors);
    }

    /// <summary>Registers another player, and logs them in.</summary>
    protected BareClient Join(string name)
    {
        var client = new BareClient(Server);
        client.Join(name);
        return client;
    }

    /// <summary>Logs the player in on a new connection, as after a restart of the game.</summary>
    /// <param name="fight">The number of a fight whose result the client has still to report.</param>
    protected Reply LogInAgain(string? fight = null)
    {
        var before = Sora;
        before.Dispose();
        Sora = new BareClient(Server);
        return Sora.LogIn(before.PlayerId, before.AccountCode, fight: fight);
    }

    /// <summary>
    /// Sends a request that changes nothing. Its reply tells all that has changed for the player since the last one.
    /// </summary>
    protected Reply NextReply(BareClient? client = null) => (client ?? Sora).Ask(ApiPaths.GET_CHANGE_MOBILE_LEADCODE);

    /// <summary>Applies a rule to the player.</summary>
    /// <returns>The code with which the rule refuses, or success.</returns>
    private protected string CodeOf(Action<Player> rule)
    {
        try
        {
            Server.Change(Sora.PlayerId, rule);
            return ApiInfoCode.SUCCESS;
        }
        catch (Refusal refusal)
        {
            return refusal.Code;
        }
    }

    /// <summary>The id of the player of that name.</summary>
    protected int IdOf(string name) => Server.Do(() => Server.Get<Cards>().FindByName(name)!.Id);

    /// <summary>Changes the player on the server.</summary>
    private protected void Change(Action<Player> change) => Server.Change(Sora.PlayerId, change);

    /// <summary>Reads something of the player on the server.</summary>
    private protected T Read<T>(Func<Player, T> read) => Server.Read(Sora.PlayerId, read);
}
