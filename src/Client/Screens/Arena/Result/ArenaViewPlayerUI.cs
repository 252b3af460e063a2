namespace Yorunami.Client;

/// <summary>An arena opponent's profile. A stranger can be asked to be a friend; a friend can be written to or blocked.</summary>
public sealed class ArenaViewPlayerUI : PopupView
{
    [Wired] public Text nameTxt = null!, rankNumTxt = null!, lastLoginTxt = null!, descTxt = null!;
    [Wired] public GameImage headIcon = null!, classIcon = null!;
    [Wired] public SceneObject womanIcon = null!;
    [Wired] public UnitItem unitItem = null!;
    [Wired] public GameButton requestFriendBtn = null!, blockBtn = null!, replayBtn = null!;

    public ChatPlayerInfo data { get; private set; } = new();

    private string MarkedName => data.playerName.Literally().In(Palette.GoldDeep);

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
        lastLoginTxt.Value = LanguageManager.Get("shangcidenlushijian", hours + LanguageManager.Get("xiaoshi"));
    }

    private void RefreshBtnState()
    {
        var isFriend = DataManage.GetInstance().isFriend(data.playerID);
        requestFriendBtn.AllowIf(!isFriend, LanguageManager.Get("profileIsFriend"));
        blockBtn.AllowIf(isFriend, LanguageManager.Get("arenaBlocksOnlyFriends"));
        replayBtn.AllowIf(isFriend, LanguageManager.Get("profileOnlyFriends"));
    }

    private void RefreshBlockBtnLabel() => blockBtn.Text =
        ChatManager.isNameShelded(data.playerName) ? LanguageManager.Get("pingbijiechu") : LanguageManager.Get("pingbi");

    // The computer, whose id is below 1, has no account to apply to.
    private void OnApplyFriendBtnEvent()
    {
        UiSound.Tap();
        if (data.playerID < 1) MessageBoxManage.Tell("209");
        else MessageBoxManage.ShowTwoButtonPopup(MarkedName + LanguageManager.Get("shifoushenqinghaoyou"), OnApplyFriendCallBack);
    }

    private void OnApplyFriendCallBack()
    {
        if (!IsClosed) Send_ApplyFriend(data.playerID);
    }

    private void Send_ApplyFriend(int playerId) => Owner.GetOrAdd<FriendApplyApi>().Request(playerId);

    private void OnBtnReplyClick()
    {
        Close();
        ChatControl.OpenPrivateChat(data.playerName);
    }

    private void OnBtnBlockClick()
    {
        UiSound.Tap();
        var question = LanguageManager.Get("buxianshixxdeliaotianxinxima").Replace("@", MarkedName);
        if (ChatManager.isNameShelded(data.playerName)) ChatManager.removeSheldName(data.playerName);
        else MessageBoxManage.ShowTwoButtonPopup(question, addSheld);
        RefreshBlockBtnLabel();
    }

    private void addSheld()
    {
        ChatManager.addSheldName(data.playerName);
        MessageBoxManage.Tell("yijingbeipingbichongqishizidongjiechu");
        if (!IsClosed) RefreshBlockBtnLabel();
    }
}
