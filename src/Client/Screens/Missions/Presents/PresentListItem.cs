namespace Yorunami.Client;

public sealed class PresentListItem : Component
{
    private const int MostDaysShown = 99;
    private const int UrgentHours = 6;
    private static readonly Color UrgentMail = new(1, 0, 60 / 255f), UrgentPresent = new(1, 0, 0);

    [Wired] public NormalItemControl reward = null!;
    [Wired] public Text TitleTxt = null!, DesText = null!, GlodText = null!, DateText = null!, BtnTxt = null!;

    /// <summary>The picture of the player who has sent the present, or null in the row of a mail.</summary>
    public GameImage? HeadIcon;

    /// <summary>The title of the mail, whose date is in TitleTxt. It is null in the row of a present.</summary>
    public Text? titleTypeTxt;

    /// <summary>
    /// The labels that name the sender of a mail: the radio station's chief, or its management. They are null in the row of a
    /// present.
    /// </summary>
    public SceneObject? fromChief, fromStation;

    public Signal<PresentListItem> Tapped { get; } = new();
    public MailData? mailData { get; private set; }
    public PresentData? presentData { get; private set; }

    public bool isMe(int dataId) => presentData?.messageId == dataId;

    public bool isMe(int dataId, int type) => mailData?.id == dataId && mailData.listType == type;

    public void SetMailData(MailData data)
    {
        mailData = data;
        titleTypeTxt?.Value = data.title;
        fromChief?.SetActive(data.listType == MailData.SystemList);
        fromStation?.SetActive(data.listType != MailData.SystemList);

        // The date is written in the Japanese way, even if the device is set to another language.
        TitleTxt.Value = FormattableString.Invariant($"{GlobalManager.GetTime(data.effectiveStartTime):yyyy/MM/dd H:mm:ss}");
        DesText.Value = data.des;
        SetItem(data.rewardResId, data.rewardResType, data.rewardResCount);
        SetDate(data.effectiveEndTime, hoursFrom: TimeSpan.FromDays(1), UrgentMail);
    }

    public void SetPresentData(PresentData data)
    {
        presentData = data;
        if (HeadIcon != null) UIIconFactory.GetUserIcon(data.snsIconUrl, HeadIcon, data.gender);
        TitleTxt.Value = data.title;
        DesText.Value = data.des;
        SetItem(data.giveResId, data.giveResType, data.giveResCount);
        SetDate(data.effectiveEndTime, hoursFrom: TimeSpan.Zero, UrgentPresent);
    }

    private void SetItem(int id, int type, int count)
    {
        reward.SetItem(id, type, count);
        var isGoods = type is MResourceType.Unit or MResourceType.Disc or MResourceType.Item;
        GlodText.Value = (isGoods ? "+" : "") + GameUtilTool.NumberThreeSprite(count);
        GlodText.Transform.AnchoredPosition = new Vector2(0, reward.AmountLift);
        var item = type == MResourceType.Item ? MasterDataManage.GetMasterData<MItem>(id) : null;
        if (type == MResourceType.Item && item is null) Log.Warning("道具没找到：" + id);

        // A boost begins to run as soon as it is taken. So "take all" leaves it in the box, and its own button says "use".
        var isBoost = item is { isGetAll: false };
        BtnTxt.Value = LanguageManager.Get(isBoost ? "shiyong" : "shouqu");
    }

    // Shows how long the entry can still be taken: in days or, when no more than hoursFrom is left, in hours.
    private void SetDate(long end, TimeSpan hoursFrom, Color urgent)
    {
        var left = MailData.TimeUntil(end);
        var inDays = left > hoursFrom;
        DateText.Value = inDays
            ? LanguageManager.Get("shengyuNtian", (int)Math.Ceiling(Math.Min(left.TotalDays, MostDaysShown)))
            : LanguageManager.Get("shengyuNxiaoshi", (int)Math.Ceiling(Math.Max(left.TotalHours, 0)));
        if (!inDays && left.TotalHours < UrgentHours) DateText.Color = urgent;
    }

    private void OnGetBtnEvent() => Tapped.Invoke(this);
}
