using System.Text.Json.Nodes;

namespace Yorunami.ServerRig;

/// <summary>A client without a game: it sends requests to a <see cref="TestServer"/> in the form in which a game would.</summary>
public sealed class BareClient : IDisposable
{
    public const int SnsType = 2;
    private const int UpdatePush = 30;

    private readonly TestServer server;
    private readonly ServerEnd end;
    private readonly WireChannel channel;

    public BareClient(TestServer server)
    {
        this.server = server;
        end = server.Connect() ?? throw new InvalidOperationException("The server is down");
        end.AnswersProbes = true;
        channel = new WireChannel(server.Settings.Service.Common.CipherKey, end.Deliver);
    }

    public string Mark { get; init; } = QVMRequest.NewMark();
    public bool IsOpen => end.IsOpen;
    internal ServerEnd End => end;
    public int PlayerId { get; private set; }
    public string AccountCode { get; private set; } = "";
    public List<JsonNode> Pushes { get; } = [];

    /// <summary>The latest values that the server has told by itself, without a request, by their keys in its update.</summary>
    public JsonObject News { get; } = [];

    /// <summary>The id of the last fight that this client has started. Reports about a fight name it.</summary>
    public string? Fight { get; set; }

    /// <summary>The number that the server has given to this client's last login, or null before that.</summary>
    public long? Game { get; private set; }

    /// <param name="parameters">An object whose properties become the parameters.</param>
    public static QVMRequest Request(string path, object? parameters = null) => new()
    {
        Path = path,
        Parameters = System.Text.Json.JsonSerializer.SerializeToNode(parameters)?.AsObject() ?? [],
    };

    public Reply Ask(string path, object? parameters = null) => Ask(Marked(path, parameters));

    /// <summary>Sends a request and returns the reply. Throws if the server refuses it.</summary>
    public Reply Demand(string path, object? parameters = null)
    {
        var reply = Ask(path, parameters);
        if (reply.Code != ApiInfoCode.SUCCESS) throw new InvalidOperationException($"{path} was refused with {reply.Code}");

        return reply;
    }

    /// <summary>Sends a request that gets no reply.</summary>
    public void Tell(string path, object? parameters = null) => Send(Marked(path, parameters));

    /// <summary>
    /// Opens a further connection for the same client. Its first request decides whether it is the one for the chat or for PVP.
    /// </summary>
    public BareClient Beside() => new(server) { Mark = Mark, PlayerId = PlayerId, AccountCode = AccountCode, Game = Game };

    /// <summary>Returns the pushes that have come since the last call, except those that only went into the news.</summary>
    public List<JsonNode> TakePushes()
    {
        Collect();
        List<JsonNode> taken = [.. Pushes];
        Pushes.Clear();
        return taken;
    }

    public Reply Ask(QVMRequest request) => Send(request).Single();

    /// <summary>Sends a request and returns all replies that have come for it.</summary>
    public List<Reply> Send(QVMRequest request)
    {
        channel.Send(request.ToJson());
        return Collect();
    }

    /// <summary>Reads everything that has arrived. Replies are returned, and pushes are added to <see cref="Pushes"/>.</summary>
    public List<Reply> Collect()
    {
        List<Reply> replies = [];
        while (end.Outgoing.TryDequeue(out var bytes))
        {
            channel.Feed(bytes);
            while (channel.TryRead(out var text))
            {
                var response = QVMResponse.Parse(text);
                var model = JsonNode.Parse(response.Model!)!;
                if (response.DataType != QVMDataType.MESSAGE) replies.Add(new Reply(model));
                else if ((int)model["type"]! == UpdatePush) Note(model["content"]!.AsObject());
                else Pushes.Add(model);
            }
        }

        var begunFight = replies.Select(reply => (string?)reply.Answer["fight"]).LastOrDefault(fight => fight is not null);
        if (begunFight is not null) Fight = begunFight;
        return replies;
    }

    /// <summary>Registers a new player and logs them in.</summary>
    /// <param name="skipsTutorial">Whether the server counts the tutorial as finished.</param>
    public Reply Join(string name = "ソラ", bool skipsTutorial = true)
    {
        var form = new { name, platform = 2, deviceToken = "device of " + name, gender = 1 };
        var record = Ask(ApiPaths.PLAYER_REGISTER, form).Player;
        if (skipsTutorial) server.SkipTutorial((int)record["playerId"]!);
        return LogIn((int)record["playerId"]!, (string)record["verificationCode"]!);
    }

    /// <summary>Logs in to an account.</summary>
    /// <param name="isResumed">Whether a game does this that goes on where it was when its line broke.</param>
    /// <param name="fight">The id of a fight whose result has yet to be handed in, or null.</param>
    public Reply LogIn(int playerId, string accountCode, bool isResumed = false, string? fight = null)
    {
        PlayerId = playerId;
        AccountCode = accountCode;
        var reply = Ask(ApiPaths.PLAYER_LOGIN, new
        {
            verificationCode = accountCode,
            playerId = $"{playerId}",
            isResumed = isResumed ? true : (bool?)null,
            game = Game,
            fight,
        });
        Game = (long?)reply.Answer["game"] ?? Game;
        return reply;
    }

    /// <summary>
    /// Logs in through a social network, as a profile does that is new to the account. The server gives it an account code of its
    /// own.
    /// </summary>
    public Reply LogInBySns(string snsId)
    {
        var reply = Demand(ApiPaths.PLAYER_LOGIN, new { snsType = SnsType, verificationCode = snsId });
        PlayerId = (int)reply.Player["playerId"]!;
        AccountCode = (string)reply.Player["verificationCode"]!;
        Game = (long?)reply.Answer["game"];
        return reply;
    }

    public void Dispose()
    {
        channel.Dispose();
        end.Dispose();
    }

    private void Note(JsonObject block)
    {
        foreach (var (key, value) in block) News[key] = value?.DeepClone();
    }

    private static bool NamesFight(string path) => path.EndsWith("/victory") || path.EndsWith("/defeat")
        || path is ApiPaths.ARENA_BATTLE_END or ApiPaths.PVP_BATTLE_END or ApiPaths.BATTLE_RELIVE;

    private QVMRequest Marked(string path, object? parameters)
    {
        var request = Request(path, parameters);
        request.Id = QVMRequest.NewId(Mark);
        if (NamesFight(path)) request.Parameters["fight"] ??= Fight;
        return request;
    }
}
