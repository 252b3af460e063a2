namespace Yorunami.Client;

// The button that takes everything: all mails of the page, or the presents of all pages.
public sealed partial class PresentBox
{
    private MailGetAllNewApi? takingPage;

    private static PresentBoxManager Manager => PresentBoxManager.GetInstance();

    private bool IsTakingPage => takingPage is { IsDone: false };

    private List<MailData> showMailList => MailList.GetMailDataList();

    private bool mailIsGetAll => showMailList.Exists(mail => mail.IsTakenWithAll);
    private bool presentIsGetAll => PresentList.itemList.Count > 0;

    private void AllowTakingAll() => GetAllBtn.AllowIf(
        ShowsMail ? mailIsGetAll : presentIsGetAll,
        LanguageManager.Get(Count == 0 ? "presentNothingToTake" : "presentOneByOne"));

    private void OnGetAllBtnEvent()
    {
        if (ShowsMail) GetAllMailItemApi_New();
        else GetAllPresentItemApi();
        UiSound.Select();
    }

    private void GetAllPresentItemApi() => this.Ask<PresentGetAllApi>(request => request.Request()).Then(OnReceived);

    private void GetAllMailItemApi_New()
    {
        // The reply will have only the ids of the mails, so the manager keeps the mails themselves.
        Manager.SetGetMailList(showMailList);

        var fromPlayers = GetAllMailIdStr_P();
        var fromSystem = GetAllMailIdStr_S();
        Log.Warning("获取玩家邮件信息:" + fromPlayers);
        Log.Warning("获取系统邮件信息:" + fromSystem);
        if (fromPlayers == "" && fromSystem == "")
        {
            Log.Warning("没有可一键获取的道具！");
            return;
        }

        takingPage = this.Ask<MailGetAllNewApi>(request => request.Request(fromPlayers, fromSystem)).Then(onRefreshShowListEvent);
    }

    private string GetAllMailIdStr_P() => IdsToTake(MailData.PlayerList);

    private string GetAllMailIdStr_S() => IdsToTake(MailData.SystemList);

    private string IdsToTake(int listType) =>
        string.Join(',', showMailList.Where(mail => mail.listType == listType && mail.IsTakenWithAll).Select(mail => mail.id));

    // Shows which rewards the player has received, and for which there was no room.
    private void onRefreshShowListEvent()
    {
        if (Manager.HaveSomeLapsed) MessageBoxManage.Tell("presentLapsed");

        // Until the popup with the rewards closes, isGetAll stays true.
        Manager.isGetAll = Manager.getList.Count + Manager.notReceiveList.Count > 0;

        // mailDataList has the same rewards as getList, but adds up those in the same currency.
        if (Manager.isGetAll) PropRewardBox.OpenFor(received: Manager.mailDataList, refused: Manager.notReceiveList);
        RefreshPage();
    }

    private static void playerUpDateEvent()
    {
        // When the player has taken all mails, a new rank is shown only after the popup with the rewards.
        if (Manager.isGetAll || !Manager.isLevelUp) return;
        UiSound.Play("39_RankUp");
        RankUpAnima.Open(DataManage.Player.rank);
    }
}
