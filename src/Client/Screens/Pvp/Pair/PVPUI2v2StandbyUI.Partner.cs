namespace Yorunami.Client;

// The three ways to a partner: inviting, being invited, and leaving it to chance.
// A push that doesn't fit the phase has crossed the player's withdrawal on the line, and is ignored.
public sealed partial class PVPUI2v2StandbyUI
{
    private Phase phase;
    private PVPWaitingPanel? waitingPanel;
    private PVPFriendInviterPanel? friendInviterDlg;

    // The last invitation.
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

    /// <summary>Something is under way with others.</summary>
    public bool IsEngaged => phase is not (Phase.Free or Phase.Invited);

    private string TeamText => BattlePVPQuestData.PVPpbm(teamItem.GetDataList());

    public void OnInviteEvent()
    {
        if (phase != Phase.Free || oldData is null || !HasTeam()) return;
        this.Ask<PVPInviterFriendApi>(request => request.Request(Player.playerId, Player.name, oldData.playerId, TeamText))
            .Then(InviterFriendShowWaitPanel).Refused(OnPVPInviterTeamFailEvent);
        this.Ask<PVPInviterFriendToPVPServiceApi>(request => request.Request(Player.playerId, TeamText));
        Enter(Phase.Inviting);
        Lobby.ChangePlayerStatus(PlayerStatus.ONLINE_PVP_INVITER);
        UiSound.Select();
    }

    // The player may be at the chat, or forming a team, which is then the one to enter with.
    public void OnEnterInviterEvent()
    {
        if (phase != Phase.Invited) return;
        ViewController.GetInstance().CloseAbove(this);
        ShowUnitTeamData();
        if (!HasTeam(otherwise: OnCancelInviterEvent)) return;
        Enter(Phase.Accepted);
        this.Ask<PVPResponseInviteToPVPServiceApi>(request => request.Request(apiData.SenderID, Player.playerId, TeamText))
            .Refused(() => GiveUp(Phase.Accepted));
        UiSound.Select();
    }

    public void OnCancelInviterEvent()
    {
        if (phase != Phase.Invited) return;
        Decline(apiData.SenderID);
        BecomeFree();
        UiSound.Cancel();
    }

    public void OnStartRandomBattleEvent()
    {
        if (phase != Phase.Free || !HasTeam()) return;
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

    private bool HasTeam(Action? otherwise = null)
    {
        if (TeamText != "") return true;
        Offers.Notice(LanguageManager.Get("meiyoubiandui"), otherwise).Show();
        return false;
    }

    private void Enter(Phase next)
    {
        phase = next;
        RunOrRestTimer();
        GameView?[] over = [waitingPanel, friendInviterDlg];
        (waitingPanel, friendInviterDlg) = (null, null);
        foreach (var panel in over)
            if (panel != null) panel.Close();
    }

    private void BecomeFree()
    {
        Enter(Phase.Free);
        Lobby.ChangePlayerStatus(PlayerStatus.ONLINE_PVP_WAITING);
    }

    private void GiveUp(Phase attempt)
    {
        if (!IsClosed && phase == attempt) BecomeFree();
    }

    private void OnClickInviterEvent() => OnInviteEvent();

    private void InviterFriendShowWaitPanel() => ShowWaitingPanel(Phase.Inviting, OnCancelInviterFriend);

    private void OnShowWaitingPanelEvent() => ShowWaitingPanel(Phase.Searching, OnCancelFindPartner);

    // The partner may have come before the reply.
    private void ShowWaitingPanel(Phase attempt, Action cancel)
    {
        if (phase != attempt) return;
        waitingPanel = InstantiateController.Open<PVPWaitingPanel>(PrefabPaths.PVP_WAITING_UI_PATH, panel =>
        {
            panel.SetStyle(PVPWaitingPanel.Waiting);
            panel.scene.Begin(teamItem.GetDataList().FirstOrDefault(), attempt == Phase.Inviting ? oldData : null);
            panel.EndWaitEvent = cancel;
        });
    }

    // The server has one word for taking back a search and an invitation.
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
        if (push.ReceiveMessage is not { } inviter) OnInvitationOver(push.SenderID);
        else if (phase is Phase.Free or Phase.Invited or Phase.Accepted) ShowInvitation(push, PVPUserData.Parse(inviter));
        else Decline(push.SenderID);
    }

    // A new invitation takes the place of the last, even if that one has been accepted: then it was too late.
    private void ShowInvitation(MessageEntity push, PVPUserData inviter)
    {
        Enter(Phase.Invited);
        apiData = push;
        friendInviterDlg = InstantiateController.Open<PVPFriendInviterPanel>(PrefabPaths.PVP_INVITATION_PATH, dialog =>
        {
            dialog.SetPVPUserData(inviter);
            (dialog.Accepted, dialog.Declined) = (OnEnterInviterEvent, OnCancelInviterEvent);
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
        Enter(Phase.Paired);
        InstantiateController.Open<PVPCombinedSkillSelectUI>(PrefabPaths.PVP_COMBINED_SKILL_SELECT_UI_PATH, screen =>
        {
            screen.isInvite = isInvite;
            screen.SetMainUnitData(partner);
            screen.SetDataList(partner.leader is { } leader ? [.. teamItem.GetDataList(), leader] : teamItem.GetDataList());
            screen.SetCombinedSkillList(teamItem.GetSkillList());
        });
    }
}
