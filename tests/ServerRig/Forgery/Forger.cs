using System.Text.Json.Nodes;

namespace Yorunami.ServerRig;

/// <summary>
/// Takes a true request at the moment when the server would grant it, and tries it with every kind of bad parameter, without
/// a login, and as another player. Each try is rolled back, so all of them meet the same state.
/// </summary>
public sealed class Forger(TestServer server, QVMRequest truth)
{
    // What a request costs the others is its time; what it allocates says the same, and on any machine.
    private const long MostBytes = 50_000_000;

    private readonly List<string> faults = [];
    private int caller;
    private bool wasGranted, hasTouchedCaller;

    /// <summary>The server would have granted the true request, so the forged ones were tried.</summary>
    public bool HasTried { get; private set; }

    /// <param name="connection">The one that the true request is about to use.</param>
    /// <returns>What the server let through.</returns>
    public List<string> Attack(ServerEnd connection)
    {
        using var other = LogInAnother();
        var (routes, stored) = (server.Get<Routes>(), server.Fingerprint());
        var handler = routes.HandlerOf(truth.Path);
        Replace(routes, call => TryAndRollBack(handler, call));
        HasTried = IsGranted(connection, Copy(truth.Mark), "unchanged");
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
        var isRead = BadValues.Odd(value).Count(odd => !IsGrantedWith(odd)) > 0;
        foreach (var wrong in BadValues.OfAWrongKind(value).Where(wrong => IsGrantedWith(wrong) && isRead))
            faults.Add($"{truth.Path} accepts {key} = {Shortened(wrong)}");

        bool IsGrantedWith(JsonNode? forged)
        {
            var request = Copy(truth.Mark);
            request.Parameters[key] = forged?.DeepClone();
            return IsGranted(connection, request, $"with {key} = {Shortened(forged)}");
        }
    }

    private void Impersonate(BareClient other)
    {
        using var nobody = server.Connect()!;
        if (IsGranted(nobody, Copy(QVMRequest.NewMark()), "without a login")) faults.Add($"{truth.Path} needs no login");

        using var beside = server.Connect()!;
        var connection = ApiPaths.ConnectionOf(truth.Path) == ConnectionKind.Main ? other.End : beside;
        var namesCaller = truth.Parameters["playerId"]?.ToString() == $"{caller}" && !OpenPaths.AboutAnother.Contains(truth.Path);
        if (IsGranted(connection, Copy(other.Mark), "from another player") && (namesCaller || hasTouchedCaller))
            faults.Add($"{truth.Path} lets another player act in the caller's name");
    }

    private bool IsGranted(ServerEnd connection, QVMRequest request, string how)
    {
        using var channel = new WireChannel(server.Settings.Service.Common.CipherKey, connection.Deliver);
        var (text, bytes) = (request.ToJson(), GC.GetAllocatedBytesForCurrentThread());
        wasGranted = hasTouchedCaller = false;
        channel.Send(text);
        if (GC.GetAllocatedBytesForCurrentThread() - bytes > MostBytes) faults.Add($"{truth.Path} {how} keeps everybody waiting");
        if (server.Log.Errors.TryDequeue(out var error)) faults.Add($"{truth.Path} {how}: {error}");
        return wasGranted;
    }

    private void TryAndRollBack(Action<Call> handler, Call call)
    {
        if (caller == 0 && call.HasCaller) caller = call.PlayerId;
        var victim = call.HasCaller && call.PlayerId != caller ? server.Get<PlayerStore>().Find(caller) : null;
        var before = victim is null ? null : PlayerDocument.Write(victim);
        handler(call);
        hasTouchedCaller = victim is not null && PlayerDocument.Write(victim) != before;
        wasGranted = (string?)call.Answer["code"] == ApiInfoCode.SUCCESS && !IsTurnedAway(call);
        throw new Refusal(ApiInfoCode.BadRequest);
    }

    // The chat's door says no in its own way.
    private bool IsTurnedAway(Call call) =>
        ApiPaths.ConnectionOf(truth.Path) == ConnectionKind.Chat && call.Answer["result"]?.ToString() == "1";

    private BareClient LogInAnother()
    {
        var account = server.Prepare(
            Prepared.MidGame, name: $"ニセ{server.Get<Database>().First<int>("SELECT count(*) FROM players")}");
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

    private static string Shortened(JsonNode? value) =>
        (value is JsonValue ? $"{value}" : value?.ToJsonString() ?? "nothing") is { Length: > 60 } text
            ? text[..10] + "…"
            : $"{value}";
}
