namespace Yorunami.Server.Tests;

/// <summary>A server of its own with one player logged in. A test fails when the server has logged an error.</summary>
public abstract class ServerTest : IDisposable
{
    /// <param name="extras">The test's own features and deeds.</param>
    protected ServerTest(params Type[] extras) : this(Townspeople.Absent, extras)
    {
    }

    /// <summary>The town has a ソラ of its own: beside her, the player is そら.</summary>
    protected ServerTest(Townspeople townspeople, params Type[] extras)
    {
        Server = new TestServer(townspeople: townspeople, extras: extras);
        Sora = Join(townspeople == Townspeople.Absent ? "ソラ" : "そら");
    }

    protected TestServer Server { get; }

    protected BareClient Sora { get; private set; }

    protected long Now => Server.Now.ToUnixTimeMilliseconds();

    public void Dispose()
    {
        Server.Dispose();
        Assert.Empty(Server.Log.Errors);
    }

    protected BareClient Join(string name)
    {
        var client = new BareClient(Server);
        client.Join(name);
        return client;
    }

    /// <summary>On a new connection, as after a restart.</summary>
    protected Reply LogInAgain(string? fight = null)
    {
        var before = Sora;
        before.Dispose();
        Sora = new BareClient(Server);
        return Sora.LogIn(before.PlayerId, before.AccountCode, fight: fight);
    }

    /// <summary>A request that changes nothing: its reply brings what has happened since the last.</summary>
    protected Reply NextReply(BareClient? client = null) => (client ?? Sora).Ask(ApiPaths.GET_CHANGE_MOBILE_LEADCODE);

    /// <summary>The code with which a rule refuses, else success.</summary>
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

    private protected void Change(Action<Player> change) => Server.Change(Sora.PlayerId, change);

    private protected T Read<T>(Func<Player, T> read) => Server.Read(Sora.PlayerId, read);
}
