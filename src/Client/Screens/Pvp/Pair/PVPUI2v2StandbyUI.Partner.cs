namespace Yorunami.Client;

// This part finds a partner: by inviting somebody, by being invited, or by chance.
// A message that doesn't fit the phase is ignored: the server sent it before it knew that the player had withdrawn.
public sealed partial class PVPUI2v2StandbyUI
{
    private Phase phase;
    private PVPWaitingPanel? waitingPanel;
    private PVPFriendInviterPanel? friendInviterDlg;

    // The server's message about the last invitation.
    private MessageEntity apiData = new();

    private enum Phase
    {
        Free,
        Inviting,
        Invited,
        Accepted,
        Searching,
        Paired,
    }

    /// <summary>
    /// Whether the player is looking for a partner or has one. An invitation that they haven't accepted doesn't count.
    /// </summary>
    public bool IsEngaged => phase is not (Phase.Free or Phase.Invited);

    private string TeamText => BattlePVPQuestData.PVPpbm(teamItem.GetDataList());

    public void OnInviteEvent()
    {
        if (phase != Phase.Free || oldData is not { } chosenPlayer) return;
        if (TeamText == "")
        {
            TellNoTeam();
            return;
        }

        // The first request invites the other player. The second one goes to the PVP connection, on which the answer comes.
        this.Ask<PVPInviterFriendApi>(request => request.Request(Player.playerId, Player.name, chosenPlayer.playerId, TeamText))
            .Then(InviterFriendShowWaitPanel).Refused(OnPVPInviterTeamFailEvent);
        this.Ask<PVPInviterFriendToPVPServiceApi>(request => request.Request(Player.playerId, TeamText));
        Enter(Phase.Inviting);
        Lobby.ChangePlayerStatus(PlayerStatus.ONLINE_PVP_INVITER);
        UiSound.Select();
    }

    /// <summary>Accepts the invitation.</summary>
    public void OnEnterInviterEvent()
    {
        if (phase != Phase.Invited) return;

        // The player may be on another screen. If they are forming a team there, the match begins with that team.
        ViewController.GetInstance().CloseAbove(this);
        ShowUnitTeamData();
        if (TeamText == "")
        {
            TellNoTeam(closed: OnCancelInviterEvent);
            return;
        }

        Enter(Phase.Accepted);
        this.Ask<PVPResponseInviteToPVPServiceApi>(request => request.Request(apiData.SenderID, Player.playerId, TeamText))
            .Refused(() => GiveUp(Phase.Accepted));
        UiSound.Select();
    }

    /// <summary>Declines the invitation.</summary>
    public void OnCancelInviterEvent()
    {
        if (phase != Phase.Invited) return;
        Decline(apiData.SenderID);
        BecomeFree();
        UiSound.Cancel();
    }

    public void OnStartRandomBattleEvent()
    {
        if (phase != Phase.Free) return;
        if (TeamText == "")
        {
            TellNoTeam();
            return;
        }

        // The partner may be of any camp.
        this.Ask<PVPFindFriend>(
            request => request.Request(Player.playerId, Player.rank, TeamText, EColourBattleType.UNKNOWN))
            .Then(OnShowWaitingPanelEvent).Refused(() => GiveUp(Phase.Searching));
        Enter(Phase.Searching);
        Lobby.ChangePlayerStatus(PlayerStatus.ONLINE_PVP_MATCHING);
        UiSound.Select();
    }

    private void ListenForPartners()
    {
        Listen(EngineEventType.PVP_ON_INVITER_EVENT, OnClickInviterEvent);
        Listen(EngineEventType.PVP_CANCEL_INVITER_EVENT, OnRefusedInviterEvent);
        Listen(EngineEventType.PVP_INVITER_TEAM_MEMBER_COMPLETE, OnInviterTeamMemberComplete);
        Listen(EngineEventType.PVP_ENTER_INVITER_EVENT, OnOpenEnterInviterEvent);
        Listen(EngineEventType.PVP_BATTLE_FIND_FRIEND, FindFriendComplete);
        Listen(EngineEventType.PVP_BATTLE_DISSOLUTION_TEAM, () => GiveUp(Phase.Paired));
    }

    private static void Decline(int inviterId) =>
        SceneConstant.networkController.Ask<PVPCancelInviterApi>(request => request.Request(inviterId, Player.playerId));

    private static void TellNoTeam(Action? closed = null) =>
        Offers.Notice(LanguageManager.Get("meiyoubiandui"), closed).Show();

    private void Enter(Phase next)
    {
        phase = next;
        RunOrRestRefreshTimer();

        // Both panels belong to the phase that has ended.
        if (waitingPanel != null) waitingPanel.Close();
        if (friendInviterDlg != null) friendInviterDlg.Close();
        waitingPanel = null;
        friendInviterDlg = null;
    }

    private void BecomeFree()
    {
        Enter(Phase.Free);
        Lobby.ChangePlayerStatus(PlayerStatus.ONLINE_PVP_WAITING);
    }

    // Ends an attempt that has failed, unless the player has begun another one.
    private void GiveUp(Phase attempt)
    {
        if (!IsClosed && phase == attempt) BecomeFree();
    }

    private void OnClickInviterEvent() => OnInviteEvent();

    private void InviterFriendShowWaitPanel() => ShowWaitingPanel(Phase.Inviting, OnCancelInviterFriend);

    private void OnShowWaitingPanelEvent() => ShowWaitingPanel(Phase.Searching, OnCancelFindPartner);

    private void ShowWaitingPanel(Phase attempt, Action cancel)
    {
        // The partner may have come before the reply to the request.
        if (phase != attempt) return;

        var invited = attempt == Phase.Inviting ? oldData : null;
        waitingPanel = InstantiateController.Open<PVPWaitingPanel>(PrefabPaths.PVP_WAITING_UI_PATH, panel =>
        {
            panel.SetStyle(PVPWaitingPanel.Waiting);
            panel.scene.Begin(teamItem.GetDataList().FirstOrDefault(), invited);
            panel.EndWaitEvent = cancel;
        });
    }

    // The same request takes back an invitation and ends a search.
    private void OnCancelInviterFriend() => OnCancelFindPartner();

    private void OnCancelFindPartner()
    {
        PvpMatching.Withdraw();
        BecomeFree();
    }

    private void OnPVPInviterTeamFailEvent()
    {
        GiveUp(Phase.Inviting);
        RequestPVPUserDataList();
        MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("邀请玩家失败！") + "\n" + LanguageManager.Get("pvpInvitationFailed"));
    }

    private void OnRefusedInviterEvent()
    {
        if (phase != Phase.Inviting) return;
        Toast.Show(LanguageManager.Get("pvpDeclined"), "icon/friend");
        BecomeFree();
    }

    private void OnOpenEnterInviterEvent(EngineEvent e)
    {
        if (e.eventParams is not MessageEntity push) return;

        // A message without the inviter's data takes the invitation back.
        var inviter = push.ReceiveMessage;
        if (inviter is null) OnInvitationOver(push.SenderID);
        else if (phase is Phase.Free or Phase.Invited or Phase.Accepted) ShowInvitation(push, PVPUserData.Parse(inviter));
        else Decline(push.SenderID);
    }

    // A new invitation takes the place of an earlier one, which the server has already dropped. If the player has just accepted
    // the earlier one, the server refuses that.
    private void ShowInvitation(MessageEntity push, PVPUserData inviter)
    {
        Enter(Phase.Invited);
        apiData = push;
        friendInviterDlg = InstantiateController.Open<PVPFriendInviterPanel>(PrefabPaths.PVP_INVITATION_PATH, dialog =>
        {
            dialog.SetPVPUserData(inviter);
            dialog.Accepted = OnEnterInviterEvent;
            dialog.Declined = OnCancelInviterEvent;
        });
        UiSound.Play("_12_Notification");
    }

    private void OnInvitationOver(int inviterId)
    {
        if (phase != Phase.Invited || apiData.SenderID != inviterId) return;
        Toast.Show(LanguageManager.Get("pvpWithdrawn"), "icon/friend");
        BecomeFree();
    }

    private void OnInviterTeamMemberComplete(EngineEvent e)
    {
        if (phase is Phase.Inviting or Phase.Accepted) OpenPVPCombinedSkillSelectUI(e, isInvite: true);
    }

    private void FindFriendComplete(EngineEvent e)
    {
        if (phase == Phase.Searching) OpenPVPCombinedSkillSelectUI(e, isInvite: false);
    }

    private void OpenPVPCombinedSkillSelectUI(EngineEvent e, bool isInvite)
    {
        if (e.eventParams is not MessageEntity { ReceiveMessage: { } friendDataStr }) return;

        var partner = PVPUserData.Parse(friendDataStr);
        var units = teamItem.GetDataList();
        if (partner.leader is not null) units = [.. units, partner.leader];
        Enter(Phase.Paired);
        InstantiateController.Open<PVPCombinedSkillSelectUI>(PrefabPaths.PVP_COMBINED_SKILL_SELECT_UI_PATH, screen =>
        {
            screen.isInvite = isInvite;
            screen.SetMainUnitData(partner);
            screen.SetDataList(units);
            screen.SetCombinedSkillList(teamItem.GetSkillList());
        });
    }
}
