using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// A request to the server, as a component. One of its methods sets its parameters, and the next frame sends it. Only a request
/// that is a <see cref="ServiceAPI"/> waits for a reply.
/// </summary>
public abstract partial class NoReturnSendServiceAPI : Component, ICompletion
{
    private static readonly PerHost<bool> LoggedIn = new();

    // Despite its name, InitQVMConfig returns a new request.
    protected readonly QVMRequest reuqest = QVMRequestConfig.InitQVMConfig();

    private bool _launch;

    /// <summary>Whether the server has accepted the last login that was requested.</summary>
    public static ref bool isLoginSuccess => ref LoggedIn.Value;

    /// <summary>Whether the request is sent in the next frame. Whenever this is set to true, the request gets a new id.</summary>
    public bool launch
    {
        get => _launch;
        set
        {
            _launch = value;
            if (!value) return;
            reuqest.Id = QVMRequestConfig.NewId();
            Log.Warning("pre send", reuqest.Path);
        }
    }

    /// <summary>
    /// Whether a new day stops the request. Then the player is told of the new day instead. A request that only reports something
    /// that has happened, such as a fight's result, must set this to false. Otherwise the server would never hear of it.
    /// </summary>
    public bool checkNewDay { get; set; } = true;

    /// <summary>Whether the wait panel keeps the player from acting until the reply has come.</summary>
    public bool needLoadingView { get; set; } = true;

    public bool isAutoKill { get; set; } = true;

    /// <summary>Whether the wait panel stays up after the reply, for another request or a view that follows at once.</summary>
    public bool isMerge { get; set; }

    /// <summary>
    /// Whether the component is gone, because the reply has come or can't come any more. Without <see cref="isAutoKill"/> it
    /// stays after the reply, and this is false.
    /// </summary>
    public bool IsDone => IsGone;

    /// <summary>Who has asked for the request, or null if the game sends it for itself.</summary>
    internal Asker? Asker { get; set; }

    internal virtual Urgency Urgency => Urgency.Usual;

    protected static (string, JsonNode?) Me => ("playerId", SendingAccount.PlayerId);

    /// <summary>
    /// Whether the other request asks for the same thing, so that it is enough to send one of them. For requests without a reply
    /// this is always false: the player may want to send a chat message twice, for example.
    /// </summary>
    internal virtual bool AsksTheSameAs(NoReturnSendServiceAPI other) => false;

    protected void Fill(string path, params ReadOnlySpan<(string Key, JsonNode? Value)> parameters)
    {
        reuqest.Path = path;
        reuqest.Parameters.Clear();
        foreach (var (key, value) in parameters)
            if (value is not null) reuqest.Parameters.Add(key, value);
    }

    protected internal void Launch(string path, params ReadOnlySpan<(string Key, JsonNode? Value)> parameters)
    {
        Fill(path, parameters);
        launch = true;
    }
}
