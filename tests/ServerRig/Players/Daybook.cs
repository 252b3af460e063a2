namespace Yorunami.ServerRig;

/// <summary>Sets up missions, mail and bonus cards for the tests that are about them.</summary>
public static class Daybook
{
    /// <summary>Lets the player complete two of the day's missions, and begin a third one.</summary>
    public static void HaveABusyDay(Draft draft)
    {
        var merits = draft.Get<Merits>();
        merits.Record(draft.Player, Merit.QuestWon, 2);
        merits.Record(draft.Player, Merit.UnitTrained, 1);
        merits.Record(draft.Player, Merit.UnionSkillUsed, 4);
    }

    public static void EmptyTheBox(Draft draft) => draft.Player.State<MailBox>().Mails.Clear();

    /// <summary>Sends the player a mail for each gift.</summary>
    /// <param name="reward">The gifts as "type-id-amount", with "|" between them.</param>
    public static void GetMail(Draft draft, string reward) =>
        draft.Get<PostOffice>().Send(draft.Player, draft.Get<PostOffice>().LetterOf("mail.wins", 3), Gift.Parse(reward));

    /// <summary>Replaces all that is in the mail box by this many mails, with 100 gold each.</summary>
    public static void GetMails(Draft draft, int count)
    {
        EmptyTheBox(draft);
        GetMail(draft, string.Join('|', Enumerable.Repeat("64-0-100", count)));
    }

    /// <summary>
    /// Replaces all that is in the mail box by twelve mails of different kinds. The first one lapses in five hours, and the
    /// last one is a system mail.
    /// </summary>
    public static void GetMailOfEveryKind(Draft draft)
    {
        var post = draft.Get<PostOffice>();
        var mails = draft.Player.State<MailBox>().Mails;
        mails.Clear();
        GetMail(draft,
            "79-0-100|30-30008-1|10-100411-1|20-20018-1|30-30006-1|64-0-5000|68-0-30|64-0-20000|61-0-30|67-0-300|80-0-50");
        mails[0] = mails[0] with { Lapses = draft.Now + (long)TimeSpan.FromHours(5).TotalMilliseconds };
        post.Send(draft.Player, post.LetterOf("mail.welcome"), [Gift.Crystals(1500)], MailKind.System);
    }

    public static void GetLikes(Draft draft, int count)
    {
        for (var like = 0; like < count; like++)
        {
            draft.Player.State<PresentsOfDay>().Count = 0;
            draft.Get<PostOffice>().SendPresent(draft.Player, draft.Player);
        }
    }

    /// <summary>
    /// Makes the next login the first one of its day, so that the player gets stamps on the month's bonus cards.
    /// </summary>
    /// <param name="daysOfMonth">The stamps that are on the ordinary card already.</param>
    /// <param name="special">The stamps that are on the special card already.</param>
    public static void ComeBack(Draft draft, int daysOfMonth, int special)
    {
        draft.LastSeen(daysAgo: 1);
        draft.Player.State<MonthsCards>().LoginDays = daysOfMonth;
        draft.Player.State<MonthsCards>().Special.Stamps = special;
    }
}
