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

        // The union skills are saved with the team. This only updates the device's own copy of them.
        Teams.unitTeamCombinedSkillArenaList = unitTeamArenaPanel.GetSaveSkillList();
    }
}
