namespace Yorunami.Server;

/// <summary>
/// Carries out every request exactly once. A change and its reply are stored in one transaction before the reply leaves, so
/// what was acknowledged survives a kill. A request that comes again changes nothing: it gets the same answer, beside the
/// player's state as it is by then.
/// </summary>
internal sealed class Dispatcher(
    Routes routes, Doorkeeper doorkeeper, Deeds deeds, Transactions transactions, Database database, PlayerStore players,
    ReplyStore replies, Updates updates, ILogger log)
{
    public void Serve(Session session, QVMRequest request, long now)
    {
        Lazy<byte[]> reply;
        try
        {
            reply = Answer(session, request, now);
        }
        catch (Exception e)
        {
            reply = session.Frame(ReplyModel.Refused(CodeOf(e, request)), now);
        }

        if (ApiPaths.IsAnswered(request.Path)) session.Enqueue(reply);
        transactions.RunAfterwards();
    }

    private Lazy<byte[]> Answer(Session session, QVMRequest request, long now)
    {
        var kind = ApiPaths.ConnectionOf(request.Path);
        session.Kind ??= kind;
        var handler = routes.HandlerOf(request.Path);
        Refusal.Unless(session.Kind == kind, ApiInfoCode.NotAllowed);

        // No deed may run behind a player's request; what a client asks on its way to the title need not wait.
        var caller = kind == ConnectionKind.Main ? session.PlayerId : doorkeeper.Recognize(session, request.Mark, now);
        if (caller is not null || request.Path is ApiPaths.PLAYER_LOGIN or ApiPaths.PLAYER_REGISTER) deeds.CatchUp(now);
        var call = new Call(session, request, caller, now, players);
        var reply = transactions.Commit(now, () => Repeat(call, request) ?? Handle(call, request, handler));
        if (call.NewLogin is { } login) doorkeeper.LogIn(session, login, now);

        return reply;
    }

    private Lazy<byte[]>? Repeat(Call call, QVMRequest request)
    {
        if (call.Session.Login is not { } asker || replies.Find(asker.PlayerId, request) is not { } earlier) return null;
        updates.SendAgain(call, earlier[ReplyModel.Update]);
        earlier[ReplyModel.Update] = updates.BlockFor(call);
        return call.Session.Frame(WireJson.Write(earlier), call.Now);
    }

    private Lazy<byte[]> Handle(Call call, QVMRequest request, Action<Call> handler)
    {
        var isOneWay = !ApiPaths.IsAnswered(request.Path);
        var writesBefore = database.Writes;
        handler(call);
        transactions.Save();
        var model = ReplyModel.Of(call.Answer, isOneWay ? null : updates.BlockFor(call), call.System);

        // Framed first: a change whose reply cannot be sent must not happen.
        var reply = call.Session.Frame(WireJson.Write(model), call.Now);

        // Only a client that is logged in sends a request again. A login is done anew: it ties the connection to its player.
        var (isStored, mayComeAgain) = (database.Writes != writesBefore, !isOneWay && call.NewLogin is null);
        if (mayComeAgain && call.Session.Login is { } asker && (isStored || transactions.ReachesFurther))
        {
            updates.LeaveOutState(model[ReplyModel.Update]);
            if (isStored) replies.Keep(asker.PlayerId, request, model);
            else transactions.Afterwards(() => replies.KeepInMemory(asker.PlayerId, request, model));
        }

        return reply;
    }

    private string CodeOf(Exception failure, QVMRequest request)
    {
        if (failure is Refusal refusal) return refusal.Code;
        log.LogError(failure, "Serving {Path} failed", request.Path);
        database.NoteFailure(failure);
        return ServerTroubleException.In(failure) == ServerTrouble.DiskFull ? ApiInfoCode.DiskFull : ApiInfoCode.ServerFailure;
    }
}
