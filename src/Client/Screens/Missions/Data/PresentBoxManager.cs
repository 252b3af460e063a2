namespace Yorunami.Client;

/// <summary>
/// Remembers the mails that the player takes all at once, and which of these mails' rewards the player has received. The popup
/// that shows the rewards gets them from here.
/// </summary>
public sealed class PresentBoxManager : AbsSingleBase<PresentBoxManager>
{
    // Rewards of these kinds are added up, and shown in this order. Their numbers are those of MResourceType.
    private static readonly ShopType[] Summed =
    [
        ShopType.GOLD, ShopType.EXP, ShopType.MISSION_EN, ShopType.ARENA_EN, ShopType.COIN, ShopType.FREE_COIN, ShopType.GACHA_PT,
    ];

    // The mails that were on the page when the player took them.
    private List<MailData> saveGetMailList = [];

    // The mails whose rewards mailDataList adds up.
    private List<MailData> localMailDataList = [];

    /// <summary>Whether the player has reached a new rank that they weren't told of yet.</summary>
    public bool isLevelUp { get; set; }

    /// <summary>Whether the player is taking all mails. That lasts until they close the popup with the rewards.</summary>
    public bool isGetAll { get; set; }

    // The server's answer: the ids of the mails whose rewards the player has received (suc), or had no room for (fail), joined by
    // commas. Each of the server's two lists of mails has ids of its own.
    public string sucPlayerMsgIds { get; set; } = "";
    public string failPlayerMsgIds { get; set; } = "";
    public string sucSysMsgIds { get; set; } = "";
    public string failSysMsgIds { get; set; } = "";

    /// <summary>The mails whose rewards the player has received.</summary>
    public List<MailData> getList { get; private set; } = [];

    /// <summary>The mails for which the player had no room.</summary>
    public List<MailData> notReceiveList { get; private set; } = [];

    /// <summary>
    /// Whether some mails had expired before the player took them. The server's answer doesn't mention expired mails.
    /// </summary>
    public bool HaveSomeLapsed =>
        saveGetMailList.Count(mail => mail.IsTakenWithAll) > getList.Count + notReceiveList.Count;

    /// <summary>The rewards that were received. There is only one entry for each currency, with the sum.</summary>
    public List<MailData> mailDataList { get; private set; } = [];

    /// <summary>Called after each update of the player's data.</summary>
    public void NoteUpdate(bool hasRankRisen)
    {
        // Each update replaces what the last one has told. But while the player takes all mails, a new rank is kept until the
        // popup with the rewards has closed.
        var isStillToTell = isGetAll && isLevelUp;
        isLevelUp = hasRankRisen || isStillToTell;
    }

    public void SetGetMailList(List<MailData> value) => saveGetMailList = [.. value];

    public MailData? GetMailData(int mailId, int type) =>
        saveGetMailList.Find(mail => mail.id == mailId && mail.listType == type);

    public void InitGetListData()
    {
        getList =
        [
            .. Resolve(sucPlayerMsgIds, MailData.PlayerList, "P_没有找到收取成功的邮件数据:"),
            .. Resolve(sucSysMsgIds, MailData.SystemList, "S_没有找到收取成功的邮件数据:"),
        ];
        notReceiveList =
        [
            .. Resolve(failPlayerMsgIds, MailData.PlayerList, "P_没有找到收取失败的邮件数据:"),
            .. Resolve(failSysMsgIds, MailData.SystemList, "S_没有找到收取失败的邮件数据:"),
        ];
        SetMailData(getList);
    }

    /// <summary>
    /// Divides mails into those that the player has room for and the others. The results are <see cref="getList"/> and
    /// <see cref="notReceiveList"/>.
    /// </summary>
    public void InitGetList(List<MailData> value)
    {
        var store = DataManage.GetInstance();
        var unitRoom = DataManage.Player.unitGridNum - store.unitList.Count;
        var discRoom = DataManage.Player.discGridNum - store.discList.Count;
        getList = [];
        notReceiveList = [];
        foreach (var mail in value)
        {
            if (mail.rewardResType == MResourceType.Unit) unitRoom--;
            if (mail.rewardResType == MResourceType.Disc) discRoom--;
            var fits = mail.rewardResType switch
            {
                MResourceType.Unit => unitRoom >= 0,
                MResourceType.Disc => discRoom >= 0,
                _ => true,
            };
            if (fits) getList.Add(mail);
            else notReceiveList.Add(mail);
        }

        SetMailData(getList);
    }

    public void DelMail(int dataId, int type) => getList.RemoveAll(mail => mail.id == dataId && mail.listType == type);

    public void SetMailData(List<MailData> value)
    {
        localMailDataList = [.. value];
        IntegrationOfResources();
    }

    private void IntegrationOfResources()
    {
        var byKind = localMailDataList.ToLookup(mail => (ShopType)mail.rewardResType);
        mailDataList = localMailDataList.FindAll(mail => !Summed.Contains((ShopType)mail.rewardResType));
        foreach (var kind in Summed.Where(byKind.Contains))
        {
            // Despite its name, CopyTo copies the given mail into the sum.
            var sum = new MailData();
            sum.CopyTo(byKind[kind].First());
            sum.rewardResCount = byKind[kind].Sum(mail => mail.rewardResCount);
            mailDataList.Add(sum);
        }
    }

    private IEnumerable<MailData> Resolve(string ids, int listType, string complaint)
    {
        foreach (int id in CompactText.Ids(ids))
        {
            if (GetMailData(id, listType) is { } mail)
                yield return mail;
            else
                Log.Err(complaint + id);
        }
    }
}
