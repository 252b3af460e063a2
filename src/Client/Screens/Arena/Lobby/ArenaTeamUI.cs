namespace Yorunami.Client;

/// <summary>The screen on which the arena team is formed. Closing it saves the team.</summary>
public sealed class ArenaTeamUI : TeamScreen
{
    private const float MusicFadeSeconds = 0.5f;

    [Wired] public UnitTeamPVEPanel unitTeamArenaPanel = null!;
    [Wired] public SceneObject chat = null!;

    public override UnitTeamPVEPanel nowUnitPanel => unitTeamArenaPanel;

    public List<UserUnitTeamData> GetNowTeamMemberListData() => unitTeamArenaPanel.GetNowTeamMemberListData();

    public void RefreshTeamListData()
    {
        unitTeamArenaPanel.SetTeamMemberList(Teams.unitArenaTeamList);
        MarkMembers();
        ListUnionSkills();
    }

    public override void Hide()
    {
        base.Hide();
        SoundControll.GetInstance().DeleteFromPlayinglist("02_HENSEI", MusicFadeSeconds);
    }

    protected override void OnOpening()
    {
        BeginEditing(Teams.sortIndex_arenaTeam);
        RefreshTeamListData();
        ChatManager.GetInstance().ShoworHideMiniChat(chat, true);
    }

    protected override void OnClosing()
    {
        KeepEdits();
        UnitTeamApi.Save();

        // This changes only the device's copy of the chosen union skills.
        Teams.unitTeamCombinedSkillArenaList = unitTeamArenaPanel.GetSaveSkillList();
    }
}
