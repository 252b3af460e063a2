namespace Yorunami.Client;

/// <summary>
/// The profile of an arena opponent. The player can ask a stranger to be friends, and can write to a friend or block them.
/// </summary>
public sealed class ArenaViewPlayerUI : ProfileView
{
    [Wired] public PlayerPlate plate = null!;
    [Wired] public GameImage classIcon = null!;
    [Wired] public UnitItem unitItem = null!;
    [Wired] public GameButton requestFriendBtn = null!, blockBtn = null!;

    /// <summary>The button to write to a friend. Its name means "reply".</summary>
    [Wired] public GameButton replayBtn = null!;

    public ChatPlayerInfo data { get; private set; } = new();

    protected override ChatPlayerInfo Profile => data;

    public void SetData(ChatPlayerInfo profile)
    {
        data = profile;
        plate.Show(data.Card);
        UIIconFactory.GetArenaClassIcon(data.arenaClass, classIcon);
        unitItem.SetUnitData(data.mainUnit);
        ShowLastLoginTime();
        RefreshBtnState();
        RefreshBlockBtnLabel();
    }

    protected override void ShowWhetherBlocked() => RefreshBlockBtnLabel();

    private void ShowLastLoginTime()
    {
        var hours = (int)(GlobalManager.GetInstance().NowDateTime - GlobalManager.GetTime(data.lastTime)).TotalHours;
        plate.ShowLastSeen(hours == 0
            ? LanguageManager.Get("arenaLoginThisHour")
            : LanguageManager.Get("shangcidenlushijian", hours + LanguageManager.Get("xiaoshi")));
    }

    private void RefreshBtnState()
    {
        var isFriend = data.Card.IsFriend;
        requestFriendBtn.AllowIf(!isFriend, LanguageManager.Get("profileIsFriend"));
        blockBtn.AllowIf(isFriend, LanguageManager.Get("arenaOnlyForFriends"));
        replayBtn.AllowIf(isFriend, LanguageManager.Get("arenaOnlyForFriends"));
    }

    private void RefreshBlockBtnLabel() => blockBtn.Text = BlockLabel;

    private void OnApplyFriendBtnEvent()
    {
        UiSound.Tap();

        // If there is no other opponent, the computer plays a copy of the player's own team. Its id is below 1, and it has no
        // account that could be a friend.
        if (data.playerID < 1) MessageBoxManage.Tell(ApiInfoCode.CannotApply);
        else ShowCommonMegBoxAddFriend();
    }

    private void OnBtnReplyClick() => WritePrivately();

    private void OnBtnBlockClick() => ToggleBlock();
}
