namespace Yorunami.Client;

/// <summary>
/// The present box. One tab has the player's mails. The other tab has the presents that come with the likes of other players.
/// </summary>
public sealed partial class PresentBox : ScreenView
{
    private const int RowsAPage = 10, MostOnABadge = 99, MostCounted = 9999;

    [Wired] public TabBar tabs = null!;
    [Wired] public ItemListCont MailList = null!, PresentList = null!;
    [Wired] public Text pageNumTxt = null!, AllMailNumTxt = null!, allPresentNumTxt = null!;
    [Wired] public SceneObject nullTxt = null!, noMail = null!, noPresents = null!;
    [Wired] public List<SceneObject> pageArrows = [];
    [Wired] public Button GetAllBtn = null!;
    [Wired] public Animator sheet = null!;

    private int page;

    private static DataManage Store => DataManage.GetInstance();

    private PresentType tableIndex => (PresentType)tabs.Current;
    private bool ShowsMail => tableIndex == PresentType.mail;

    private int Count => ShowsMail ? Store.mailList.Count : Store.presentList.Count;
    private int PageCount => Math.Max(1, (Count + RowsAPage - 1) / RowsAPage);
    private ItemListCont Rows => ShowsMail ? MailList : PresentList;

    public void RefreshLists() => AskForLists(RefreshPage);

    // While all mails are being taken, the box stays open, because it has to show what the player receives.
    protected override bool MayClose => base.MayClose && !IsTakingPage;

    protected override void OnOpening()
    {
        Listen(EngineEventType.PLAYERDATA_UPDATEED, playerUpDateEvent);
        Listen(EngineEventType.BOX_UPDATE_MSG_NUM, RefreshPage);
        page = 0;
        Manager.isGetAll = false;
        tabs.Select((int)PresentType.mail);

        // Only the mails are in sight now. The list of presents is updated when the player opens its tab.
        MailList.ClearAll();
        ShowFrame();
        AskForLists(RefreshListEventCallBack);
    }

    // If the server refuses, the lists are shown as they were known before.
    private void AskForLists(Action show) =>
        this.Ask<MailRefreshDataApi>(request => request.Request()).Then(show).Refused(show);

    private void RefreshPage() => InitPageParam(isReset: false);

    private void RefreshListEventCallBack() => InitPageParam(isReset: true);

    private void ResetShowList() => TurnTo(0);

    private void OnLeftPageEvent() => TurnBy(-1);

    private void OnRightPageEvent() => TurnBy(1);

    private void OnAttributeBtnEvent() => CommonWebView.OpenLink(PageLink.Presents);

    private void TurnBy(int pages)
    {
        UiSound.Swipe();
        TurnTo((page + pages + PageCount) % PageCount);
    }

    private void TurnTo(int newPage)
    {
        page = newPage;
        InitShowList();
        Rows.ScrollToTop();
        sheet.Play("slip");
    }

    private void OnReceived()
    {
        RefreshPage();
        Toast.Show(LanguageManager.Get("liwuyijingjieshoule"), "icon/gift");
    }

    private void InitPageParam(bool isReset)
    {
        page = Math.Min(page, PageCount - 1);
        if (isReset) ResetShowList();
        else InitShowList();
    }

    private void InitShowList()
    {
        if (ShowsMail) MailList.Show(OnPage(Store.mailList));
        else PresentList.Show(OnPage(Store.presentList));
        ShowFrame();
    }

    private List<T> OnPage<T>(List<T> entries) => [.. entries.Skip(page * RowsAPage).Take(RowsAPage)];

    private void ShowFrame()
    {
        ShowMsgNum(PresentType.mail, Store.mailList.Count, AllMailNumTxt);
        ShowMsgNum(PresentType.present, Store.presentList.Count, allPresentNumTxt);
        ShowPageNum();

        // The two notes are parts of nullTxt, so they are seen only in an empty tab.
        nullTxt.SetActive(Count == 0);
        noMail.SetActive(ShowsMail);
        noPresents.SetActive(!ShowsMail);
        AllowTakingAll();
    }

    private void ShowPageNum()
    {
        pageNumTxt.Value = $"{page + 1}  /  {PageCount}";
        pageArrows.ForEach(arrow => arrow.SetActive(PageCount > 1));
    }

    private void ShowMsgNum(PresentType tab, int count, Text total)
    {
        tabs.SetBadge((int)tab, Math.Min(count, MostOnABadge));
        total.Value = LanguageManager.Get("presentTotal", Math.Min(count, MostCounted));
        total.Owner.SetActive(tab == tableIndex);
    }
}
