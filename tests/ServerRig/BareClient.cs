using System.Text.Json.Nodes;

namespace Yorunami.ServerRig;

/// <summary>Speaks the wire to a <see cref="TestServer"/> without a game behind it.</summary>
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

    /// <summary>What update blocks have told that came without a reply.</summary>
    public JsonObject News { get; } = [];

    /// <summary>The last one that it has started, which its reports name.</summary>
    public string? Fight { get; set; }

    /// <summary>The number that its last login has got.</summary>
    public long? Game { get; private set; }

    /// <param name="parameters">An object whose properties become the parameters.</param>
    public static QVMRequest Request(string path, object? parameters = null) => new()
    {
        Path = path,
        Parameters = System.Text.Json.JsonSerializer.SerializeToNode(parameters)?.AsObject() ?? [],
    };

    public Reply Ask(string path, object? parameters = null) => Ask(Marked(path, parameters));

    /// <summary>Asks for what the server has no reason to refuse.</summary>
    public Reply Demand(string path, object? parameters = null)
    {
        var reply = Ask(path, parameters);
        return reply.Code == ApiInfoCode.SUCCESS
            ? reply
            : throw new InvalidOperationException($"{path} was refused with {reply.Code}");
    }

    /// <summary>Sends a request that gets no reply.</summary>
    public void Tell(string path, object? parameters = null) => Send(Marked(path, parameters));

    /// <summary>A further connection of this client; its first request makes it the chat or the PVP connection.</summary>
    public BareClient Beside() => new(server) { Mark = Mark, PlayerId = PlayerId, AccountCode = AccountCode, Game = Game };

    /// <summary>The pushes that have come since they were last taken, but for the news.</summary>
    public List<JsonNode> TakePushes()
    {
        Collect();
        List<JsonNode> taken = [.. Pushes];
        Pushes.Clear();
        return taken;
    }

    public Reply Ask(QVMRequest request) => Send(request).Single();

    /// <returns>Every reply that came for it.</returns>
    public List<Reply> Send(QVMRequest request)
    {
        channel.Send(request.ToJson());
        return Collect();
    }

    /// <summary>Takes what has arrived: pushes go to <see cref="Pushes"/>.</summary>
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

        Fight = replies.Select(reply => (string?)reply.Answer["fight"]).LastOrDefault(fight => fight is not null) ?? Fight;
        return replies;
    }

    /// <summary>Registers a new player, and logs it in: past the tutorial, unless that is what the test is about.</summary>
    public Reply Join(string name = "ソラ", bool skipsTutorial = true)
    {
        var form = new { name, platform = 2, deviceToken = "device of " + name, gender = 1 };
        var record = Ask(ApiPaths.PLAYER_REGISTER, form).Player;
        if (skipsTutorial) server.SkipTutorial((int)record["playerId"]!);
        return LogIn((int)record["playerId"]!, (string)record["verificationCode"]!);
    }

    /// <param name="isResumed">As a game does that goes on where it was when its line broke.</param>
    /// <param name="fight">One whose result it has yet to hand in.</param>
    public Reply LogIn(int playerId, string accountCode, bool isResumed = false, string? fight = null)
    {
        (PlayerId, AccountCode) = (playerId, accountCode);
        var reply = Ask(ApiPaths.PLAYER_LOGIN, new
        {
            verificationCode = accountCode, playerId = $"{playerId}", isResumed = isResumed ? true : (bool?)null, game = Game, fight,
        });
        Game = (long?)reply.Answer["game"] ?? Game;
        return reply;
    }

    /// <summary>As from a profile that hasn't had the account before, and gets a code of its own.</summary>
    public Reply LogInBySns(string snsId)
    {
        var reply = Demand(ApiPaths.PLAYER_LOGIN, new { snsType = SnsType, verificationCode = snsId });
        (PlayerId, AccountCode) = ((int)reply.Player["playerId"]!, (string)reply.Player["verificationCode"]!);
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
