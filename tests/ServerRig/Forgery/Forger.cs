using System.Text.Json.Nodes;

namespace Yorunami.ServerRig;

/// <summary>
/// Takes a true request at the moment when the server would grant it, and tries it with every kind of bad parameter, without
/// a login, and as another player. Each try is rolled back, so all of them meet the same state.
/// </summary>
public sealed class Forger(TestServer server, QVMRequest truth)
{
    // A request that takes long keeps all players waiting. Its time depends on the machine, so its allocations are measured.
    private const long MostBytes = 50_000_000;

    private readonly List<string> faults = [];
    private int caller;
    private bool wasGranted, hasTouchedCaller;

    /// <summary>Whether forged requests have been tried. They only are if the server would have granted the true one.</summary>
    public bool HasTried { get; private set; }

    /// <summary>Tries all forged requests.</summary>
    /// <param name="connection">The connection on which the true request is about to be sent.</param>
    /// <returns>The faults that were found, such as a bad value that the server accepts.</returns>
    public List<string> Attack(ServerEnd connection)
    {
        using var other = LogInAnother();
        var stored = server.Fingerprint();
        var routes = server.Get<Routes>();
        var handler = routes.HandlerOf(truth.Path);
        Replace(routes, call => TryAndRollBack(handler, call));
        HasTried = Try(connection, Copy(truth.Mark), "unchanged");
        if (HasTried)
        {
            foreach (var (key, value) in truth.Parameters) Spoil(connection, key, value);
            if (!OpenPaths.All.Contains(truth.Path)) Impersonate(other);
        }

        Replace(routes, handler);
        if (server.Fingerprint() != stored) faults.Add($"{truth.Path} changed the store although it was refused");
        return faults;
    }

    private void Spoil(ServerEnd connection, string key, JsonNode? value)
    {
        // A handler that refuses any of the odd values reads the parameter.
        var isRead = false;
        foreach (var odd in BadValues.Odd(value))
        {
            if (!TryWith(odd)) isRead = true;
        }

        foreach (var wrong in BadValues.OfAWrongKind(value))
        {
            var isGranted = TryWith(wrong);
            if (isGranted && isRead) faults.Add($"{truth.Path} accepts {key} = {Shortened(wrong)}");
        }

        bool TryWith(JsonNode? forged)
        {
            var request = Copy(truth.Mark);
            request.Parameters[key] = forged?.DeepClone();
            return Try(connection, request, $"with {key} = {Shortened(forged)}");
        }
    }

    private void Impersonate(BareClient other)
    {
        using var nobody = server.Connect()!;
        var needsNoLogin = Try(nobody, Copy(QVMRequest.NewMark()), "without a login");
        if (needsNoLogin) faults.Add($"{truth.Path} needs no login");

        using var beside = server.Connect()!;
        var connection = ApiPaths.ConnectionOf(truth.Path) == ConnectionKind.Main ? other.End : beside;
        var namesCaller = truth.Parameters["playerId"]?.ToString() == $"{caller}" && !OpenPaths.AboutAnother.Contains(truth.Path);
        var isGranted = Try(connection, Copy(other.Mark), "from another player");
        if (isGranted && (namesCaller || hasTouchedCaller))
            faults.Add($"{truth.Path} lets another player act in the caller's name");
    }

    // Sends a request, and returns whether the server would have granted it.
    private bool Try(ServerEnd connection, QVMRequest request, string how)
    {
        using var channel = new WireChannel(server.Settings.Service.Common.CipherKey, connection.Deliver);
        var text = request.ToJson();
        wasGranted = false;
        hasTouchedCaller = false;
        var bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        channel.Send(text);
        var bytes = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
        if (bytes > MostBytes) faults.Add($"{truth.Path} {how} keeps everybody waiting");
        if (server.Log.Errors.TryDequeue(out var error)) faults.Add($"{truth.Path} {how}: {error}");
        return wasGranted;
    }

    private void TryAndRollBack(Action<Call> handler, Call call)
    {
        if (caller == 0 && call.HasCaller) caller = call.PlayerId;
        var isFromAnother = call.HasCaller && call.PlayerId != caller;
        var victim = isFromAnother ? server.Get<PlayerStore>().Find(caller) : null;
        var before = victim is null ? null : PlayerDocument.Write(victim);
        handler(call);
        hasTouchedCaller = victim is not null && PlayerDocument.Write(victim) != before;
        wasGranted = (string?)call.Answer["code"] == ApiInfoCode.SUCCESS && !IsTurnedAway(call);
        throw new Refusal(ApiInfoCode.BadRequest);
    }

    // The chat refuses somebody with a result of 1, though the code says success.
    private bool IsTurnedAway(Call call) =>
        ApiPaths.ConnectionOf(truth.Path) == ConnectionKind.Chat && call.Answer["result"]?.ToString() == "1";

    private BareClient LogInAnother()
    {
        var players = server.Get<Database>().First<int>("SELECT count(*) FROM players");
        var account = server.Prepare(Prepared.MidGame, name: $"ニセ{players}");
        var client = new BareClient(server);
        client.LogIn(account.PlayerId, account.Code);
        return client;
    }

    private void Replace(Routes routes, Action<Call> handler)
    {
        routes.Remove(truth.Path);
        routes.AddOpen(truth.Path, handler);
    }

    private QVMRequest Copy(string? mark) =>
        new() { Id = QVMRequest.NewId(mark ?? ""), Path = truth.Path, Parameters = truth.Parameters.DeepClone().AsObject() };

    private static string Shortened(JsonNode? value)
    {
        var text = value is JsonValue ? $"{value}" : value?.ToJsonString() ?? "nothing";
        return text.Length > 60 ? text[..10] + "…" : text;
    }
}
