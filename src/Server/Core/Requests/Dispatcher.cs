namespace Yorunami.Server;

/// <summary>
/// Serves requests, and carries out each of them exactly once. A change and its reply are stored in one transaction before the
/// reply leaves. So nothing that a client has been told is lost if the server is killed. A request that comes again changes
/// nothing: it gets the same answer once more, with the player's state as it is by then.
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
        catch (Refusal refusal)
        {
            reply = session.Pack(ReplyModel.Refused(refusal.Code), now);
        }
        catch (Exception e)
        {
            log.LogError(e, "Serving {Path} failed", request.Path);
            database.NoteFailure(e);
            reply = session.Pack(ReplyModel.Refused(CodeOf(e)), now);
        }

        if (ApiPaths.IsAnswered(request.Path)) session.Enqueue(reply);
        transactions.RunAfterwards();
    }

    private Lazy<byte[]> Answer(Session session, QVMRequest request, long now)
    {
        var kind = ApiPaths.ConnectionOf(request.Path);

        // The first request on a connection decides its kind, and no request of another kind is served on it.
        session.Kind ??= kind;
        var handler = routes.HandlerOf(request.Path);
        Refusal.Unless(session.Kind == kind, ApiInfoCode.NotAllowed);

        var caller = kind == ConnectionKind.Main ? session.PlayerId : doorkeeper.Recognize(session, kind, request.Mark, now);

        // Deeds that are due come before whatever a player does, and before a login or a registration.
        if (caller is not null || request.Path is ApiPaths.PLAYER_LOGIN or ApiPaths.PLAYER_REGISTER) deeds.CatchUp(now);

        var call = new Call(session, request, caller, now, players);
        var reply = transactions.Commit(now, () => AnswerAgain(call, request) ?? Handle(call, request, handler));
        if (call.NewLogin is { } login) doorkeeper.LogIn(session, login, now);

        return reply;
    }

    // The reply to a request that was carried out before, or null if the request is new.
    private Lazy<byte[]>? AnswerAgain(Call call, QVMRequest request)
    {
        if (call.Session.Login is not { } login) return null;

        var earlier = replies.Find(login.PlayerId, request);
        if (earlier is null) return null;

        // The kept reply names the sections of the player's state, but has left out their content. So they are written anew.
        updates.PrepareRepeat(call, earlier[ReplyModel.Update]);
        earlier[ReplyModel.Update] = updates.WriteBlock(call);
        return call.Session.Pack(WireJson.Write(earlier), call.Now);
    }

    private Lazy<byte[]> Handle(Call call, QVMRequest request, Action<Call> handler)
    {
        var isOneWay = !ApiPaths.IsAnswered(request.Path);
        var writesBefore = database.Writes;
        handler(call);

        // The reply brings only changes that have been saved.
        transactions.Save();
        var model = ReplyModel.Of(call.Answer, isOneWay ? null : updates.WriteBlock(call), call.SystemInfo);

        // Short replies are packed only when they are sent. Others are packed here, which throws an exception if the reply is too
        // long to be sent. Then the change isn't committed either.
        var reply = call.Session.Pack(WireJson.Write(model), call.Now);

        // A login that comes again is carried out anew, because it ties the connection to its player.
        var isRepeatable = !isOneWay && call.NewLogin is null;
        var hasWritten = database.Writes != writesBefore;

        // Only a client that is logged in sends a request again.
        if (isRepeatable && call.Session.Login is { } login) KeepReply(login.PlayerId, request, model, hasWritten);
        return reply;
    }

    private void KeepReply(int playerId, QVMRequest request, JsonObject model, bool hasWritten)
    {
        // A request that has changed nothing can simply be carried out again.
        if (!hasWritten && !transactions.HasEffectsOutsideStore) return;

        // The reply itself is written already, with the player's state. Only the kept copy leaves out the state, because
        // AnswerAgain writes it as it is by then.
        updates.LeaveOutState(model[ReplyModel.Update]);

        // A change in memory alone is lost when the server ends, so its reply needn't be stored either.
        if (hasWritten) replies.Keep(playerId, request, model);
        else transactions.Afterwards(() => replies.KeepInMemory(playerId, request, model));
    }

    private static string CodeOf(Exception failure) =>
        ServerTroubleException.TroubleIn(failure) == ServerTrouble.DiskFull ? ApiInfoCode.DiskFull : ApiInfoCode.ServerFailure;
}
