namespace Yorunami.Client;

/// <summary>An arena opponent's profile. A stranger can be asked to be a friend; a friend can be written to or blocked.</summary>
public sealed class ArenaViewPlayerUI : ProfileView
{
    [Wired] public Text nameTxt = null!, rankNumTxt = null!, lastLoginTxt = null!, descTxt = null!;
    [Wired] public GameImage headIcon = null!, classIcon = null!;
    [Wired] public SceneObject womanIcon = null!;
    [Wired] public UnitItem unitItem = null!;
    [Wired] public GameButton requestFriendBtn = null!, blockBtn = null!, replayBtn = null!;

    public ChatPlayerInfo data { get; private set; } = new();

    protected override ChatPlayerInfo Profile => data;

    public void SetData(ChatPlayerInfo? profile)
    {
        ClearAll();
        data = profile ?? new();
        if (profile is null) return;
        (nameTxt.Value, rankNumTxt.Value, descTxt.Value) = (data.playerName, $"{data.rank}", data.Motto);
        UIIconFactory.GetUserIcon(data.snsIconUrl, headIcon, data.gender);
        womanIcon.SetActive(data.gender == UIIconFactory.Woman);
        UIIconFactory.GetArenaClassIcon(data.arenaClass, classIcon);
        unitItem.SetUnitData(data.mainUnit);
        ShowLastLoginTime();
        RefreshBtnState();
        RefreshBlockBtnLabel();
    }

    protected override void ShowWhetherBlocked() => RefreshBlockBtnLabel();

    private void ClearAll()
    {
        nameTxt.Value = rankNumTxt.Value = descTxt.Value = lastLoginTxt.Value = "";
        UIIconFactory.GetUserIcon("", headIcon, UIIconFactory.Woman);
        womanIcon.SetActive(false);
        UIIconFactory.GetArenaClassIcon(1, classIcon);
        unitItem.Clear();
    }

    private void ShowLastLoginTime()
    {
        var hours = (int)(GlobalManager.GetInstance().NowDateTime - GlobalManager.GetTime(data.lastTime)).TotalHours;
        lastLoginTxt.Value = hours == 0
            ? LanguageManager.Get("arenaLoginThisHour")
            : LanguageManager.Get("shangcidenlushijian", hours + LanguageManager.Get("xiaoshi"));
    }

    private void RefreshBtnState()
    {
        var isFriend = DataManage.GetInstance().isFriend(data.playerID);
        requestFriendBtn.AllowIf(!isFriend, LanguageManager.Get("profileIsFriend"));
        blockBtn.AllowIf(isFriend, LanguageManager.Get("arenaBlocksOnlyFriends"));
        replayBtn.AllowIf(isFriend, LanguageManager.Get("profileOnlyFriends"));
    }

    private void RefreshBlockBtnLabel() => blockBtn.Text = BlockLabel;

    // The computer, whose id is below 1, has no account to apply to.
    private void OnApplyFriendBtnEvent()
    {
        UiSound.Tap();
        if (data.playerID < 1) MessageBoxManage.Tell("209");
        else ShowCommonMegBoxAddFriend();
    }

    private void OnBtnReplyClick() => WritePrivately();

    private void OnBtnBlockClick() => ToggleBlock();
}
