namespace Yorunami.Server;

/// <summary>
/// Answers every request exactly once. A change and its reply are stored in one transaction before the reply leaves, so
/// what was acknowledged survives a kill, and a request that comes again gets the same reply and changes nothing.
/// </summary>
internal sealed class Dispatcher(Routes routes, Database database, PlayerStore players, ILogger log)
{
    private readonly ReplyStore replies = new(database);

    public void Serve(Session session, QVMRequest request, long now)
    {
        var call = new Call(session, request, now, players);
        var isOneWay = Routes.IsOneWay(request.Path);
        Lazy<byte[]> reply;
        try
        {
            reply = Transact(session, request, call, isOneWay);
            session.Login = call.NewLogin ?? session.Login;
        }
        catch (Exception e)
        {
            call.Afterwards.Clear();
            reply = session.Frame(ReplyModel.Refused(CodeOf(e, request)), now);
        }
        finally
        {
            players.ForgetLoaded();
        }

        if (!isOneWay)
        {
            session.Enqueue(reply);
        }

        call.Afterwards.ForEach(action => action());
    }

    private Lazy<byte[]> Transact(Session session, QVMRequest request, Call call, bool isOneWay)
    {
        var handler = routes.HandlerOf(request.Path);
        var asker = session.Login;
        using var transaction = database.Begin();
        if (asker is not null && replies.Find(asker.PlayerId, request) is { } earlier)
        {
            return session.Frame(earlier, call.Now);
        }

        handler(call);
        var model = call.ToModel();

        // Framed first: a change whose reply cannot be sent must not happen.
        var reply = session.Frame(model, call.Now);

        // Only a client that is logged in sends a request again. A login is done anew: it ties the connection to its player.
        if (players.SaveLoaded() && asker is not null && !isOneWay && call.NewLogin is null)
        {
            replies.Keep(asker.PlayerId, request, model);
        }

        transaction.Commit();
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
