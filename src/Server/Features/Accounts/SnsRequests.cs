namespace Yorunami.Server;

internal sealed class SnsRequests(PlayerStore players, PlayerRecord records, Updates updates) : Feature
{
    private const int Unlink = 0;

    public override void AddRoutes(Routes routes)
    {
        routes.AddOpen(ApiPaths.SNS_CHECK, LookUp);
        routes.Add(ApiPaths.SNS_BAND, Bind);
    }

    public override void Describe(Player player, JsonObject playerMsg) => playerMsg["snsType"] = player.Account.Sns?.Type ?? -1;

    public static void Link(Player player, SnsLink link, PlayerStore players)
    {
        Refusal.Unless((players.FindBySns(link) ?? player) == player, ApiInfoCode.CODE_024);
        player.Account.Sns = link;
    }

    // The device that asks may switch to the account it finds, and needs a code for that.
    private void LookUp(Call call)
    {
        call.Answer["playerMsg"] = null;
        if (players.FindBySns(SnsLink.Read(call, "snsId")) is { } owner)
        {
            var record = records.Write(owner);
            record["verificationCode"] = owner.Account.OfferCode();
            call.Answer["playerMsg"] = record;
        }
    }

    private void Bind(Call call)
    {
        if (call.Int("snsType") == Unlink)
        {
            call.Player.Account.Sns = null;
        }
        else
        {
            Link(call.Player, SnsLink.Read(call, "snsId"), players);
        }

        updates.Send(call.Player.Id, PlayerRecord.Key);
    }
}
