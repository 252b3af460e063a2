namespace Yorunami.Client;

public sealed partial class DataManage
{
    public List<MailData> playerMailList { get; set; } = [];
    public List<MailData> sysMailList { get; set; } = [];
    public List<PresentData> presentList { get; set; } = [];

    /// <summary>All mails, from players and from the system, in the order in which the present box shows them.</summary>
    public List<MailData> mailList { get; private set; } = [];

    /// <summary>How many mails and presents wait, as the present box's badge shows it: 99 at most.</summary>
    public int mailNum => Math.Min(mailList.Count + presentList.Count, 99);

    public void InitMailList() => mailList = [.. playerMailList.Concat(sysMailList).Order(Comparer<MailData>.Create(mailSort))];

    /// <summary>
    /// Compares two mails for sorting. First come those that expire within a day, the soonest first, and then all others, the
    /// newest first.
    /// </summary>
    public static int mailSort(MailData value1, MailData value2)
    {
        if (value1.IsExpiring != value2.IsExpiring) return value1.IsExpiring ? -1 : 1;
        return value1.IsExpiring
            ? value1.effectiveEndTime.CompareTo(value2.effectiveEndTime)
            : value2.effectiveStartTime.CompareTo(value1.effectiveStartTime);
    }

    public MailData? GetMailData(int mailId, int type) => mailList.Find(mail => mail.id == mailId && mail.listType == type);

    public void DelMailData(int mailId, int type)
    {
        if (GetMailData(mailId, type) is { } mail)
        {
            mailList.Remove(mail);

            // InitMailList makes mailList anew from these two lists. So the mail has to be removed from them too.
            playerMailList.Remove(mail);
            sysMailList.Remove(mail);
        }

        EngineEventManager.Post(EngineEventType.BOX_UPDATE_MSG_NUM);
    }

    public void DelPresentMailData(int mailId)
    {
        if (presentList.Find(present => present.messageId == mailId) is { } taken) presentList.Remove(taken);
        EngineEventManager.Post(EngineEventType.BOX_UPDATE_MSG_NUM);
    }
}
