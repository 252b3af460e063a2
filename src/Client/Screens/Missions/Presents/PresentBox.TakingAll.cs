namespace Yorunami.Client;

// The one button takes the mails of the page, or the presents of all pages.
public sealed partial class PresentBox
{
    private static PresentBoxManager Manager => PresentBoxManager.GetInstance();

    private void AllowTakingAll() => GetAllBtn.AllowIf(
        ShowsMail ? MailList.GetMailDataList().Exists(mail => mail.IsTakenWithAll) : Count > 0,
        LanguageManager.Get(Count == 0 ? "presentNothingToTake" : "presentOneByOne"));

    private void OnGetAllBtnEvent()
    {
        if (ShowsMail) GetAllMailItemApi_New();
        else GetAllPresentItemApi();
        UiSound.Select();
    }

    private void GetAllPresentItemApi() => Owner.GetOrAdd<PresentGetAllApi>().Request();

    private void GetAllMailItemApi_New()
    {
        var showMailList = MailList.GetMailDataList();
        Manager.SetGetMailList(showMailList);
        var (fromPlayers, fromSystem) = (IdsOf(MailData.FromPlayer), IdsOf(MailData.FromSystem));
        Log.Warning("获取玩家邮件信息:" + fromPlayers);
        Log.Warning("获取系统邮件信息:" + fromSystem);
        if (fromPlayers + fromSystem == "") Log.Warning("没有可一键获取的道具！");
        else Owner.GetOrAdd<MailGetAllNewApi>().Request(fromPlayers, fromSystem);

        string IdsOf(int listType) =>
            string.Join(',', showMailList.Where(mail => mail.listType == listType && mail.IsTakenWithAll)
                .Select(mail => mail.id));
    }

    private void onRefreshShowListEvent()
    {
        PropRewardBox.OpenFor(Manager.mailDataList, Manager.notReceiveList);
        InitShowList();
    }

    // After taking all, the new rank waits for the reward popup.
    private static void playerUpDateEvent()
    {
        if (Manager.isGetAll || !Manager.isLevelUp) return;
        UiSound.Play("39_RankUp");
        RankUpAnima.Open(DataManage.Player.rank);
    }
}
