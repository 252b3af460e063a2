namespace Yorunami.ServerRig;

/// <summary>Missions, mail and bonus cards for the tests that are about them.</summary>
public static class Daybook
{
    /// <summary>Two of the day's missions are done, and one is under way.</summary>
    public static void HaveABusyDay(Draft draft)
    {
        foreach (var (merit, times) in new[] { (Merit.QuestWon, 2), (Merit.UnitTrained, 1), (Merit.UnionSkillUsed, 4) })
            draft.Get<Merits>().Record(draft.Player, merit, times);
    }

    public static void EmptyTheBox(Draft draft) => draft.Player.State<MailBox>().Mails.Clear();

    /// <param name="reward">"type-id-amount", one mail for each between the "|".</param>
    public static void GetMail(Draft draft, string reward) =>
        draft.Get<PostOffice>().Send(draft.Player, draft.Get<PostOffice>().LetterOf("mail.wins", 3), Gift.Parse(reward));

    /// <summary>So many lie in the box then, of 100 gold each.</summary>
    public static void GetMails(Draft draft, int count)
    {
        EmptyTheBox(draft);
        GetMail(draft, string.Join('|', Enumerable.Repeat("64-0-100", count)));
    }

    /// <summary>Twelve. The first lapses in five hours, and the last is a system mail.</summary>
    public static void GetMailOfEveryKind(Draft draft)
    {
        var (post, mails) = (draft.Get<PostOffice>(), draft.Player.State<MailBox>().Mails);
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

    /// <summary>The next login is the first of its day, with so many stamps on the month's cards.</summary>
    public static void ComeBack(Draft draft, int daysOfMonth, int special)
    {
        draft.LastSeen(daysAgo: 1);
        draft.Player.State<MonthsCards>().LoginDays = daysOfMonth;
        draft.Player.State<MonthsCards>().Special.Stamps = special;
    }
}
