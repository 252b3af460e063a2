namespace Yorunami.Server;

/// <summary>
/// Answers every request exactly once. A change and its reply are stored in one transaction before the reply leaves, so
/// what was acknowledged survives a kill, and a request that comes again gets the same reply and changes nothing.
/// </summary>
internal sealed class Dispatcher(
    Routes routes, Transactions transactions, Database database, PlayerStore players, ReplyStore replies, Updates updates,
    ILogger log)
{
    public void Serve(Session session, QVMRequest request, long now)
    {
        var call = new Call(session, request, now, players);
        var isOneWay = Routes.IsOneWay(request.Path);
        Lazy<byte[]> reply;
        try
        {
            var handler = routes.HandlerOf(request.Path);
            reply = transactions.Run(now, () => Repeat(call, request) ?? Handle(call, request, handler, isOneWay));
            session.Login = call.NewLogin ?? session.Login;
        }
        catch (Exception e)
        {
            reply = session.Frame(ReplyModel.Refused(CodeOf(e, request)), now);
        }

        if (!isOneWay)
        {
            session.Enqueue(reply);
        }

        transactions.RunAfterwards();
    }

    private Lazy<byte[]>? Repeat(Call call, QVMRequest request) =>
        call.Session.Login is { } asker && replies.Find(asker.PlayerId, request) is { } earlier
            ? call.Session.Frame(earlier, call.Now)
            : null;

    private Lazy<byte[]> Handle(Call call, QVMRequest request, Action<Call> handler, bool isOneWay)
    {
        var writesBefore = database.Writes;
        handler(call);
        transactions.Save();
        var model = ReplyModel.Write(call.Answer, isOneWay ? null : updates.BlockFor(call), call.System);

        // Framed first: a change whose reply cannot be sent must not happen.
        var reply = call.Session.Frame(model, call.Now);

        // Only a client that is logged in sends a request again. A login is done anew: it ties the connection to its player.
        if (database.Writes != writesBefore && call.Session.Login is { } asker && !isOneWay && call.NewLogin is null)
        {
            replies.Keep(asker.PlayerId, request, model);
        }

        return reply;
    }

    private string CodeOf(Exception failure, QVMRequest request)
    {
        if (failure is Refusal refusal)
        {
            return refusal.Code;
        }

        log.LogError(failure, "Serving {Path} failed", request.Path);
        return ApiInfoCode.ServerFailure;
    }
}
