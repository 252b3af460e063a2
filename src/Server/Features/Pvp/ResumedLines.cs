namespace Yorunami.Server;

/// <summary>
/// A client whose PVP connection broke goes on with a new one: each end says how much it has heard since the first, and sends
/// the rest again. So whatever was under way on it, a search or a match, need not notice.
/// </summary>
internal sealed class ResumedLines(Transactions transactions) : Feature
{
    public override void AddRoutes(Routes routes) => routes.AddMarked(ApiPaths.PVP_RESUME, "playerId", call =>
    {
        var session = call.Session;
        var missed = session.GoOn(call.Int("heard"));
        Refusal.Unless(missed is not null, ApiInfoCode.NoBattle);
        call.Answer["heard"] = session.Heard;
        transactions.Afterwards(() => missed.ForEach(frame => session.Enqueue(new(frame))));
    });
}
