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
        byte[] reply;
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
            session.Send(reply);
        }

        call.Afterwards.ForEach(action => action());
    }

    private byte[] Transact(Session session, QVMRequest request, Call call, bool isOneWay)
    {
        var handler = routes.HandlerOf(request.Path);
        var asker = session.Login?.PlayerId ?? 0;
        if (replies.Find(asker, request) is { } earlier)
        {
            return session.Frame(earlier, call.Now);
        }

        using var transaction = database.Begin();
        handler(call);
        var model = call.ToModel();

        // Framed first: a change whose reply cannot be sent must not happen.
        var reply = session.Frame(model, call.Now);
        var changedPlayer = players.SaveLoaded();

        // A login is not repeated but done again, since it has to tie the new connection to its player.
        if (changedPlayer is { } owner && !isOneWay && call.NewLogin is null)
        {
            replies.Keep(asker, request, model, owner);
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
