/*
 * Runs the side menu: it slides in through moveScript, leads to the other screens and keeps their
 * badges up to date. Two sets of buttons share the menu, and ShowButtons switches between them,
 * with IsOpenUnitMenu recording which one is shown. Badges are not watched but written when the
 * menu starts, when it opens and when other code calls RefreshState or SetTipsNum. Taps on the
 * unit buttons are handled in UnitButtons, which calls MakeWay here before it opens a screen.
 */
namespace Yorunami.Client;

/// <summary>
/// The side menu, which looks like a pocket radio. Its button for units shows the buttons of all unit screens in place of the
/// others.
/// </summary>
public sealed class MenuList : UnitButtons
{
    /// <summary>
    /// These numbers are the values that SetTipsNum takes as its type.
    /// </summary>
    public const int UnitBadge = 1, GachaBadge = 2, ShopBadge = 3, FriendBadge = 4, StoryBadge = 5, MissionBadge = 6;

    public const string BadgeTextWithoutNumber = "!";

    [Wired] public Button unitBtn = null!, gachaBtn = null!, shopBtn = null!, friendBtn = null!, missionBtn = null!;
    [Wired] public Button guildBtn = null!, storyBtn = null!, musicBtn = null!, backBtn = null!;
    [Wired] public NumberTips unitTips = null!, gachaTips = null!, shopTips = null!, friendTips = null!;
    [Wired] public NumberTips storyTips = null!, messionTips = null!, guildTips = null!;
    [Wired] public Image gachaNewImg = null!, discShopNewImg = null!, messionNewImg = null!;
    [Wired] public SceneObject mainMenu = null!, unitMenu = null!, nowPlaying = null!, shopBtnMask = null!, guildMask = null!;
    [Wired] public Text titleTxt = null!;
    [Wired] public Counter unitCount = null!, indexCount = null!;
    [Wired] public MouseDragMove moveScript = null!;

    public bool IsOpenUnitMenu { get; private set; }

    /// <summary>
    /// True as soon as the menu has slid in a little, and until it has slid out completely.
    /// </summary>
    public bool IsOpen => moveScript.Openness > 0;

    /// <summary>
    /// Opens the menu with the set of buttons that was shown last, because neither this nor
    /// CloseThis changes IsOpenUnitMenu.
    /// </summary>
    public void OpenThis()
    {
        moveScript.Open();
        UiSound.Swipe();
        RefreshState();
    }

    public void CloseThis() => moveScript.Close();

    public void Dismiss()
    {
        CloseThis();
        UiSound.Cancel();
    }

    public void OpenUnitMenu()
    {
        // The buttons are switched first, so the menu already shows the unit screens while it
        // slides in.
        OnUnitBtnEvent();
        OpenThis();
    }

    public void RefreshState()
    {
        RefreshGachaTipsNum();
        SetTipsNum(DataManage.GetInstance().missionData.missionCompleteNum, MissionBadge);
        SetTipsNum(FriendManager.Instance.friendInfoList_ReceivedApply.Count, FriendBadge);
        RefreshNewIcon();
        RefreshGuildNewIcon();
    }

    /// <summary>
    /// Writes a count on the badge that the type names. A type without a badge here is ignored.
    /// </summary>
    public void SetTipsNum(int number, int type)
    {
        var badge = type switch
        {
            UnitBadge => unitTips,
            GachaBadge => gachaTips,
            ShopBadge => shopTips,
            FriendBadge => friendTips,
            StoryBadge => storyTips,
            MissionBadge => messionTips,
            _ => null,
        };
        badge?.SetMsgNum(number);
    }

    /// <summary>
    /// Shows on the gacha's badge how many draws the player can pay with points and tickets. The badges in the gacha screen count
    /// in the same way.
    /// </summary>
    public void RefreshGachaTipsNum()
    {
        // Until the gacha that is paid with points is known, the badge stays as it is.
        if (GachaUI.PointGacha is null) return;
        // With 3 draws from points and 4 tickets the badge gets 7. Larger sums stop at
        // LargestBadge.
        SetTipsNum(Math.Min(GachaUI.PointDraws + DataManage.Player.ticketNum, GachaUI.LargestBadge), GachaBadge);
    }

    public override void RefreshNewIcon()
    {
        base.RefreshNewIcon();
        var page = MyPageManager.GetInstance();
        discShopNewImg.Owner.SetActive(page.discountShopIsNew);
        gachaNewImg.Owner.SetActive(page.gachaIsNew);
        messionNewImg.Owner.SetActive(page.taskIsNew);
        // The badges for units and the shop get a mark here and not a count, and lose it when
        // there is nothing new.
        unitTips.SetMsgStr(NewIconManager.GetInstance().UnitIsNew ? BadgeTextWithoutNumber : "");
        shopTips.SetMsgStr(page.discountShopIsNew ? BadgeTextWithoutNumber : "");
    }

    public void RefreshGuildNewIcon()
    {
        guildMask.SetActive(!GuildNews.MayJoin);
        guildTips.SetMsgStr(GuildNews.Badge);
    }

    public void OnUnitBtnEvent() => ShowButtons(ofUnits: true);

    public void OnCloseUnitContEvent()
    {
        ShowButtons(ofUnits: false);
        UiSound.Cancel();
    }

    public void OnGachaBtnEvent() => Entrances.ByTap(() => Entrances.Gacha());

    public void OnShopBtnEvent()
    {
        // While the shop is closed, a call does nothing, even if it doesn't come from the button
        // that OnStarted disables.
        if (PlayerData.isOpenShop) Entrances.ByTap(() => Entrances.Shop());
    }

    public void OnFriendBtnEvent() => Entrances.ByTap(() => Entrances.Friends());

    public void OnMissionEvent() => Entrances.ByTap(Entrances.Missions);

    public void OnGuildEvent() => GuildNews.Enter(this);

    public void OnStoryBtnEvent() => Entrances.ByTap(Entrances.StoryLog);

    /// <summary>
    /// The menu closes and the music screen opens only in musicSure, which is handed over as the
    /// callback for ok. With no callback for cancel, the menu stays as it is then.
    /// </summary>
    public void OnMusicBtnEvent() => MusicManager.GetInstance().CheckUseWifi(ok: musicSure, cancel: null);

    /// <summary>
    /// Training, evolution and awakening open over the home screen, so the menu has to close itself
    /// for them. For the other unit screens it does nothing.
    /// </summary>
    protected override void MakeWay(bool opensOverHome)
    {
        if (opensOverHome) CloseThis();
    }

    protected override void OnStarted()
    {
        guildBtn.Owner.SetActive(PlayerData.isOpenGuild);

        // This button isn't needed, because the panel with the present track already leads to the music screen.
        musicBtn.Owner.SetActive(false);
        // The shop's mask and button are set here and not in RefreshState, whereas the guild's
        // mask is renewed by each refresh.
        shopBtnMask.SetActive(!PlayerData.isOpenShop);
        shopBtn.Interactable = PlayerData.isOpenShop;
        RefreshState();
    }

    protected override void OnFrame()
    {
        // The two counters are rewritten in every frame while the unit buttons are chosen, so they
        // follow the lists without a call to RefreshState.
        if (!IsOpenUnitMenu) return;
        var store = DataManage.GetInstance();
        unitCount.Show(store.unitList.Count, DataManage.Player.unitGridNum);

        // The encyclopedia counts all units that the player has ever had.
        indexCount.Show(store.heldUnitList.Count);
    }

    private void musicSure()
    {
        CloseThis();
        Entrances.Music();
    }

    /// <summary>
    /// All parts that differ between the two sets change together here, so that the flag, the back
    /// button and the title always match the visible buttons.
    /// </summary>
    private void ShowButtons(bool ofUnits)
    {
        IsOpenUnitMenu = ofUnits;
        mainMenu.SetActive(!ofUnits);
        nowPlaying.SetActive(!ofUnits);
        unitMenu.SetActive(ofUnits);
        backBtn.Owner.SetActive(ofUnits);
        titleTxt.Value = ofUnits ? LanguageManager.Get("ziji") : LanguageManager.Get("menulisttitle");
    }
}
