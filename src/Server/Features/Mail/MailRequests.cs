namespace Yorunami.Server;

/// <summary>
/// Lets players receive the mails that the <see cref="PostOffice"/> has sent. A gift for which there is no
/// room stays in the mail box.
/// </summary>
internal sealed class MailRequests(Economy economy, Merits merits, Cards cards, Updates updates, GameClock clock) : Feature
{
    private const string PlayerMails = "playerMessageBox", SystemMails = "sysMessagesBox", Presents = "playerAttentionMessageBox";

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.BOX_REFRESH_LIST, SendLists);
        routes.Add(ApiPaths.BOX_MAIL_ITEM, ReceiveMail);
        routes.Add(ApiPaths.BOX_MAIL_ITEM_ALL, ReceiveMails);
        routes.Add(ApiPaths.BOX_PRESENT_ITEM, call => ReceiveOne(call, MailKind.Present));
        routes.Add(ApiPaths.BOX_PRESENT_ITEM_ALL, ReceivePresents);
    }

    public override void AddSections(Sections sections)
    {
        sections.AddList(PlayerMails, player => Waiting(player, MailKind.Player), WriteMail).WhenChanged<MailBox>().SentAtOnce();
        sections.AddList(SystemMails, player => Waiting(player, MailKind.System), WriteMail).WhenChanged<MailBox>().SentAtOnce();

        // The client shows presents in the order in which it gets them, and the newest shall be on top.
        sections.AddList(Presents, player => Waiting(player, MailKind.Present).Reverse(), WritePresent)
            .WhenChanged<MailBox>().SentAtOnce();
    }

    private void SendLists(Call call) => updates.Send(call.PlayerId, PlayerMails, SystemMails, Presents);

    private void ReceiveMail(Call call)
    {
        var kind = (MailKind)call.Int("msgType", (int)MailKind.System, (int)MailKind.Player);
        ReceiveOne(call, kind);
        call.Answer["deleteMsgType"] = (int)kind;
    }

    private void ReceiveOne(Call call, MailKind kind)
    {
        var mail = Find(call.Player, kind, call.Int("msgId")) ?? throw new Refusal(ApiInfoCode.Gone);
        var isEnergy = mail.Gift.Kind is GiftKind.Stamina or GiftKind.ArenaEnergy;
        var isReceived = TryReceive(call.Player, mail);
        Refusal.Unless(isReceived, isEnergy ? ApiInfoCode.AlreadyFull : ApiInfoCode.BoxFull);
        call.Answer["deleteMsgId"] = mail.Id;
    }

    private void ReceiveMails(Call call)
    {
        (call.Answer["sucPlayerMsgIds"], call.Answer["failPlayerMsgIds"]) = ReceiveNamed(call, MailKind.Player, "playerMsgIds");
        (call.Answer["sucSysMsgIds"], call.Answer["failSysMsgIds"]) = ReceiveNamed(call, MailKind.System, "sysMsgIds");
        SendLists(call);
    }

    // The client tells the player to make room for the mails that were left. That wouldn't help with a mail that is gone, so such
    // a mail is in neither list.
    private (string Received, string Left) ReceiveNamed(Call call, MailKind kind, string parameter)
    {
        List<int> received = [], left = [];
        foreach (var mail in call.Ids(parameter).Select(id => Find(call.Player, kind, id)).OfType<Mail>())
        {
            var isReceived = TryReceive(call.Player, mail);
            if (isReceived) received.Add(mail.Id);
            else left.Add(mail.Id);
        }

        return (string.Join(',', received), string.Join(',', left));
    }

    private void ReceivePresents(Call call)
    {
        var presents = Waiting(call.Player, MailKind.Present).ToList();
        Refusal.Unless(presents.Count > 0, ApiInfoCode.Gone);
        presents.ForEach(present => TryReceive(call.Player, present));
    }

    private bool TryReceive(Player player, Mail mail)
    {
        if (!UnitBox.HasRoom(player, mail.Gift) || !economy.HasUseFor(player, mail.Gift)) return false;

        player.State<MailBox>().Mails.Remove(mail);
        economy.GiveOnRequest(player, mail.Gift);
        merits.Record(player, Merit.MailReceived);
        return true;
    }

    private IEnumerable<Mail> Waiting(Player player, MailKind kind) => player.State<MailBox>().Waiting(kind, clock.Now);

    private Mail? Find(Player player, MailKind kind, int id) => Waiting(player, kind).FirstOrDefault(mail => mail.Id == id);

    // The empty field is for a web address, which no mail has.
    private static JsonNode WriteMail(Mail mail) => WireForms.Fields(
        mail.Id, (int)mail.Kind, AsField(mail.Letter.Title), AsField(mail.Letter.Text), mail.Sent, mail.Lapses, "",
        (int)mail.Gift.Kind, mail.Gift.MasterId, mail.Gift.Amount);

    // The character ^ separates the fields. A letter may quote a player's name that contains it, so a similar character is sent.
    private static string AsField(string words) => words.Replace('^', '＾');

    private JsonNode WritePresent(Mail present)
    {
        var sender = cards.Find(present.SenderId);
        return new JsonObject
        {
            ["messageId"] = present.Id,
            ["fromPlayer"] = present.SenderId,
            ["gender"] = sender?.Gender ?? 0,
            ["snsIconUrl"] = sender?.IconUrl ?? "",
            ["title"] = present.Letter.Title,
            ["content"] = present.Letter.Text,
            ["effectiveEndTime"] = present.Lapses,
            ["giveResType"] = (int)present.Gift.Kind,
            ["giveResId"] = present.Gift.MasterId,
            ["giveResCount"] = present.Gift.Amount,
        };
    }
}
