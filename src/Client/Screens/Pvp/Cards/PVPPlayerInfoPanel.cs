namespace Yorunami.Client;

/// <summary>The popup that shows a player of the lobby with their whole team.</summary>
public sealed class PVPPlayerInfoPanel : PopupView
{
    [Wired] public PVPPlayerInfoItem playerInfoItem = null!;
    [Wired] public UnitTeamItem teamItemPanel = null!;
    [Wired] public Button addFriendBtn = null!;

    public PVPUserData? data { get; private set; }

    public void SetData(PVPUserData player)
    {
        data = player;
        playerInfoItem.SetData(player);
        ShowTeamData();
        addFriendBtn.Owner.SetActive(!player.Card.IsFriend);
    }

    public void ShowTeamData()
    {
        // The lobby has fetched the player's team when they were chosen there.
        var lobby = PVPUIManager.GetInstance();
        teamItemPanel.ClearAll();
        foreach (var (position, unit) in lobby.MembersOfChosen()) teamItemPanel.SetUnitDataOfIndex(unit, position);
        foreach (var (slot, skill) in UnionSkillText.Decode(lobby.friendTeamData?.team.unionSkill ?? "").Index())
        {
            // This finds the units of the team that take part in the skill.
            skill?.InitUnitListOfList(teamItemPanel.GetDataList());
            teamItemPanel.SetSkillDataOfIndex(skill, slot);
        }
    }

    public void OnAddFriendEvent()
    {
        EngineEventManager.Post(EngineEventType.PVP_ADD_FRIEND_EVENT);
        UiSound.Tap();
    }

    public void OnInviteEvent()
    {
        Close();
        EngineEventManager.Post(EngineEventType.PVP_ON_INVITER_EVENT);
    }

    // The buttons act on the player who is chosen in the lobby. So the popup closes when nobody is chosen any more.
    protected override void OnOpening() => Listen(EngineEventType.PLAYER_INFO_ITEM_CANCELSEL_EVENT, Close);
}
