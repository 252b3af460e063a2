/*
 * Keeps the badges, "new" pictures and locks of the home screen in step with the game's data.
 * RefreshBadges renews them from the stores, except for the number of events, which comes in
 * through SetEventNum. It also passes the refresh on to the side menu and the unit menu.
 */
namespace Yorunami.Client;

public sealed partial class MyPage
{
    [Wired] public NumberTips PresentNumText = null!, InfoNumText = null!, EventNumText = null!, taskNumTips = null!;
    [Wired] public NumberTips friendNumTips = null!, guildTips = null!;

    // In the names of the shop's buttons and pictures, "disc" means discount.
    [Wired] public Image discShopNewImg = null!, shopNewImg = null!, unitNewImg = null!;
    [Wired] public SceneObject gchaNewPlayerTip = null!, ShopBtnMask = null!, BattleBtnMask = null!, guildLock = null!;

    // The largest number of presents so far, or −1 before the first count. Only a larger number makes a sound.
    private int numOld = -1;

    public void SetPresentNum(int num)
    {
        PresentNumText.SetMsgNum(num);
        // The badge shows any number, but the sound needs a new maximum. Counts of 3, 5, 2 and 4
        // in turn play it only at 5: the 3 is the first count, and 4 is still below 5.
        if (num <= numOld) return;
        if (numOld >= 0) UiSound.Play("_12_Notification");
        numOld = num;
    }

    public void SetEventNum(int num) => EventNumText.SetMsgNum(num);

    private void RefreshBadges()
    {
        UpDateBoxNumEvent();
        RefreshNewIcon();
        RefreshFriendReceivedAppNum();
        RefreshInfoNumEvent();
        RefreshLocks();
    }

    private void UpDateBoxNumEvent() => SetPresentNum(Store.mailNum);

    private void RefreshInfoNumEvent() => InfoNumText.SetMsgNum(InfoNumApi.UnreadNotices);

    private void RefreshNewIcon()
    {
        if (Store.playerData is null) return;
        var marks = NewIconManager.GetInstance();
        // The mark is only set here and never cleared, and this must come before the picture below
        // reads it.
        if (marks.HasUnseenDiscounts()) Navigation.discountShopIsNew = true;
        discShopNewImg.Owner.SetActive(Navigation.discountShopIsNew);
        shopNewImg.Owner.SetActive(Navigation.shopIsNew);
        unitNewImg.Owner.SetActive(marks.UnitIsNew);
        guildTips.SetMsgStr(GuildNews.Badge);
        gchaNewPlayerTip.SetActive(GachaManager.GetInstance().haveLimiteGacha);
        taskNumTips.SetMsgNum(Store.missionData.missionCompleteNum);
        menuList.RefreshState();
        unitMenuList.RefreshState();
    }

    private void RefreshFriendReceivedAppNum()
    {
        var applications = FriendManager.Instance.friendInfoList_ReceivedApply.Count;
        friendNumTips.SetMsgNum(applications);
        // RefreshNewIcon reaches this badge through the menu's RefreshState, but returns early
        // without the player's data. This call sets the badge in that case too.
        menuList.SetTipsNum(applications, MenuList.FriendBadge);
    }

    private void RefreshLocks()
    {
        // The battle button gets only a mask, as its handler checks the same condition and
        // explains it in a message. The discount shop's button is disabled as well.
        BattleBtnMask.SetActive(!Entrances.IsBattleModeOpen);
        ShopBtnMask.SetActive(!PlayerData.isOpenShop);
        DiscShop.Interactable = PlayerData.isOpenShop;
        guildLock.SetActive(!GuildNews.MayJoin);
    }
}
