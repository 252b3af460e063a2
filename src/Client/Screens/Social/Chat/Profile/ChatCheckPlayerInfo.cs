namespace Yorunami.Client;

/// <summary>Another player's profile, with what can be done about them: apply, block, write, invite.</summary>
public sealed class ChatCheckPlayerInfo : ProfileView
{
    [Wired] public ProfileCard card = null!;
    [Wired] public FigureStand figure = null!;
    [Wired] public UnitNameplate nameplate = null!;
    [Wired] public SceneObject actions = null!;
    [Wired] public GameButton btnFriendRequest = null!, btnBlock = null!, btnReply = null!, inviterBtn = null!;

    public ChatPlayerInfo info { get; private set; } = new();

    protected override ChatPlayerInfo Profile => info;

    public static void OpenFor(ChatPlayerInfo profile) =>
        InstantiateController.Open<ChatCheckPlayerInfo>(PrefabPaths.CHAT_PLAYER_INFO_POPUP_PATH, view => view.setInfo(profile));

    /// <summary>A list's record has neither the guild's name nor the team: they follow from the overview.</summary>
    public static void OpenFromList(ChatPlayerInfo listed) =>
        InstantiateController.Open<ChatCheckPlayerInfo>(PrefabPaths.CHAT_PLAYER_INFO_POPUP_PATH, view =>
        {
            view.setInfo(listed);
            view.Ask<ChatCheckPlayerInfoApi>(request => request.RequestQuietly(listed.playerID))
                .Then(answer => view.Complete(answer.Profile));
        });

    public override void Show()
    {
        base.Show();
        UiSound.Dialog();
    }

    public void setInfo(ChatPlayerInfo profile)
    {
        info = profile;
        card.Show(profile);
        figure.Show(profile.mainUnit.structureData);
        nameplate.Show(profile.mainUnit);
        nameplate.Owner.SetActive(profile.mainUnit.isInit);
        ShowActions();
    }

    public void updateTextPingbi() => btnBlock.Text = BlockLabel;

    public void onBtnFriendRequestClick()
    {
        UiSound.Tap();
        ShowCommonMegBoxAddFriend();
    }

    public void onBtnBlockClick() => ToggleBlock();

    public void onBtnReplyClick() => WritePrivately();

    public void onBtnCloseClick() => Close();

    public void OnClickInviterBtnEvent()
    {
        SceneConstant.networkController.Ask<PVPShowFriendTeamDataApi>(request => request.Request(info.playerID));
        Close();
    }

    // The other may ask, or agree, while their profile is open.
    protected override void OnOpening()
    {
        Listen(EngineEventType.FRIEND_APPLY_FRIEND, ShowActions);
        Listen(EngineEventType.FRIEND_LIST_UPDATE, ShowActions);
    }

    protected override void ShowWhetherBlocked() => updateTextPingbi();

    private void Complete(ChatPlayerInfo overview)
    {
        if (IsClosed || overview.playerID != info.playerID) return;
        info.Complete(overview);
        card.Show(info);
    }

    private void ShowActions()
    {
        var (isFriend, isAsked) = (info.Card.IsFriend, FriendManager.Instance.IsAsked(info.playerID));
        actions.SetActive(!info.Card.IsPlayer);
        btnFriendRequest.AllowIf(
            !isFriend && !isAsked, isFriend ? LanguageManager.Get("profileIsFriend") : LanguageManager.Get("profileIsAsked"));
        var hasWritten = DataManage.GetInstance().chatData.LetterFrom(info.playerName) is not null;
        btnReply.AllowIf(isFriend || hasWritten, LanguageManager.Get("profileOnlyFriends"));
        inviterBtn.Owner.SetActive(
            (info.status, PVPUIManager.GetInstance().playerNowStatus)
            is (PlayerStatus.ONLINE_PVP_WAITING, PlayerStatus.ONLINE_PVP_WAITING));
        updateTextPingbi();
    }
}
