namespace Yorunami.Server;

internal sealed class SnsRequests(SnsAccounts accounts, PlayerRecord records, Updates updates) : Feature
{
    private const int Unlink = 0;

    public override void AddRoutes(Routes routes)
    {
        routes.AddOpen(ApiPaths.SNS_CHECK, LookUp);
        routes.Add(ApiPaths.SNS_BAND, Bind);
    }

    public override void Describe(Player player, JsonObject playerMsg) => playerMsg["snsType"] = player.Account.Sns?.Type ?? -1;

    // The device that asks may switch to the account it finds, and needs a code for that.
    private void LookUp(Call call)
    {
        call.Answer["playerMsg"] = null;
        if (accounts.OwnerOf(SnsLink.Read(call, "snsId")) is { } owner)
        {
            var record = records.Write(owner);
            record["verificationCode"] = owner.Account.OfferCode();
            call.Answer["playerMsg"] = record;
        }
    }

    private void Bind(Call call)
    {
        if (call.Int("snsType") == Unlink) call.Player.Account.Sns = null;
        else accounts.Link(call.Player, SnsLink.Read(call, "snsId"));
        updates.Send(call.Player.Id, PlayerRecord.Key);
    }
}
