namespace Yorunami.Client;

/// <summary>Keeps what "receive all" asked for and got, between its request and the reward popup.</summary>
public sealed class PresentBoxManager : AbsSingleBase<PresentBoxManager>
{
    // Mails of these kinds are shown as one sum each, in this order.
    private static readonly ShopType[] Summed =
    [
        ShopType.GOLD, ShopType.EXP, ShopType.MISSION_EN, ShopType.ARENA_EN, ShopType.COIN, ShopType.FREE_COIN, ShopType.GACHA_PT,
    ];

    private List<MailData> saveGetMailList = [], localMailDataList = [];

    /// <summary>The last update of the player raised their rank.</summary>
    public bool isLevelUp { get; set; }

    /// <summary>From the request for all mails until the reward popup closes.</summary>
    public bool isGetAll { get; set; }
    public string sucPlayerMsgIds { get; set; } = "";
    public string failPlayerMsgIds { get; set; } = "";
    public string sucSysMsgIds { get; set; } = "";
    public string failSysMsgIds { get; set; } = "";
    public List<MailData> getList { get; private set; } = [];
    public List<MailData> notReceiveList { get; private set; } = [];

    /// <summary>A mail that was asked for is neither among those received nor among those refused.</summary>
    public bool HaveSomeLapsed =>
        saveGetMailList.Count(mail => mail.IsTakenWithAll) > getList.Count + notReceiveList.Count;

    /// <summary>The mails received, with currencies summed.</summary>
    public List<MailData> mailDataList { get; private set; } = [];

    /// <summary>A rank that "receive all" brought waits for the reward popup, whatever updates come in between.</summary>
    public void NoteUpdate(bool hasRankRisen) => isLevelUp = hasRankRisen || (isGetAll && isLevelUp);

    public void SetGetMailList(List<MailData> value) => saveGetMailList = [.. value];

    public MailData? GetMailData(int mailId, int type) =>
        saveGetMailList.Find(mail => mail.id == mailId && mail.listType == type);

    public void InitGetListData()
    {
        getList =
        [
            .. Resolve(sucPlayerMsgIds, MailData.FromPlayer, "P_没有找到收取成功的邮件数据:"),
            .. Resolve(sucSysMsgIds, MailData.FromSystem, "S_没有找到收取成功的邮件数据:"),
        ];
        notReceiveList =
        [
            .. Resolve(failPlayerMsgIds, MailData.FromPlayer, "P_没有找到收取失败的邮件数据:"),
            .. Resolve(failSysMsgIds, MailData.FromSystem, "S_没有找到收取失败的邮件数据:"),
        ];
        SetMailData(getList);
    }

    /// <summary>Foresees by the room in the boxes which of these mails can be received.</summary>
    public void InitGetList(List<MailData> value)
    {
        var (store, player) = (DataManage.GetInstance(), DataManage.Player);
        var (unitRoom, discRoom) = (player.unitGridNum - store.unitList.Count, player.discGridNum - store.discList.Count);
        var byFitting = value.ToLookup(mail => mail.rewardResType switch
        {
            MResourceType.Unit => unitRoom-- > 0,
            MResourceType.Disc => discRoom-- > 0,
            _ => true,
        });
        (getList, notReceiveList) = ([.. byFitting[true]], [.. byFitting[false]]);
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
