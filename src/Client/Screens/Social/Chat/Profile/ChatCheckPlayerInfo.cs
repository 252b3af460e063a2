namespace Yorunami.Client;

/// <summary>The popup with the profile of another player.</summary>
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

    /// <summary>
    /// Opens the profile of a player from a list. The list has neither the player's team nor the name of the player's guild. So
    /// both are fetched, and appear a little later.
    /// </summary>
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
        // After the reply, the lobby of two against two shows the chosen partner. The invitation is sent from there.
        SceneConstant.networkController.Ask<PVPShowFriendTeamDataApi>(request => request.Request(info.playerID));
        Close();
    }

    protected override void OnOpening()
    {
        // The other player may ask to be friends, or agree to it, while the profile is open.
        Listen(EngineEventType.FRIEND_APPLY_FRIEND, ShowActions);
        Listen(EngineEventType.FRIEND_LIST_UPDATE, ShowActions);
    }

    protected override void ShowWhetherBlocked() => updateTextPingbi();

    private void Complete(ChatPlayerInfo fetched)
    {
        if (IsClosed || fetched.playerID != info.playerID) return;
        info.Complete(fetched);
        card.Show(info);
    }

    private void ShowActions()
    {
        actions.SetActive(!info.Card.IsOwn);

        var isFriend = info.Card.IsFriend;
        var isAsked = FriendManager.Instance.IsAskedByPlayer(info.playerID);
        var whyNot = LanguageManager.Get(isFriend ? "profileIsFriend" : "profileIsAsked");
        btnFriendRequest.AllowIf(!isFriend && !isAsked, whyNot);

        var hasWritten = DataManage.GetInstance().chatData.LetterFrom(info.playerName) is not null;
        btnReply.AllowIf(isFriend || hasWritten, LanguageManager.Get("profileOnlyFriends"));

        // A partner can be chosen only while both players are in the lobby of two against two.
        var isOtherWaiting = info.status == PlayerStatus.ONLINE_PVP_WAITING;
        var isPlayerWaiting = PVPUIManager.GetInstance().playerNowStatus == PlayerStatus.ONLINE_PVP_WAITING;
        inviterBtn.Owner.SetActive(isOtherWaiting && isPlayerWaiting);
        updateTextPingbi();
    }
}
