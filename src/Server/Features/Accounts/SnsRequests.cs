namespace Yorunami.Server;

internal sealed class SnsRequests(SnsAccounts accounts, PlayerRecord records, Updates updates) : Feature
{
    private const int TypeToUnlink = 0, TypeWithoutLink = -1;

    public override void AddRoutes(Routes routes)
    {
        routes.AddOpen(ApiPaths.SNS_CHECK, LookUp);
        routes.Add(ApiPaths.SNS_BAND, LinkOrUnlink);
    }

    public override void Describe(Player player, JsonObject playerMsg) =>
        playerMsg["snsType"] = player.Account.Sns?.Type ?? TypeWithoutLink;

    // Answers with the player to whom an SNS account belongs, or with null. The client asks twice. The second time it sends the
    // id of the player whom the user has confirmed, and gets an account code with which it can log in.
    private void LookUp(Call call)
    {
        call.Answer["playerMsg"] = null;
        if (accounts.FindOwner(SnsLink.Read(call, "snsId")) is not { } owner) return;

        var record = records.Write(owner);
        if (call.Has("confirmedId"))
        {
            // The SNS account may have been linked to another player since.
            if (call.Int("confirmedId") != owner.Id) return;

            record["verificationCode"] = owner.Account.IssueCode();
        }

        call.Answer["playerMsg"] = record;
    }

    private void LinkOrUnlink(Call call)
    {
        if (call.Int("snsType") == TypeToUnlink) call.Player.Account.Sns = null;
        else accounts.Link(call.Player, SnsLink.Read(call, "snsId"));

        // This sends the player's record even if the link is the same as before.
        updates.Send(call.Player.Id, PlayerRecord.Key);
    }
}
