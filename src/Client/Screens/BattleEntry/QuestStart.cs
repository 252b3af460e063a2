namespace Yorunami.Client;

/// <summary>From the choice of a story quest to its battle: the checks, the start request and the change of scene.</summary>
public sealed class QuestStart : Component
{
    private const int UnionSkillSlots = 3, StartingBattle = 2;

    private readonly EventListeners listeners = new();

    /// <summary>Starts the quest with the player's present team. A check that refuses says why.</summary>
    /// <param name="screen">The screen that asks; an answer that comes after it is gone starts nothing.</param>
    public static void Begin(MChapterQuest quest, SceneObject screen)
    {
        var team = PresentTeam();
        if (team.Count == 0)
        {
            MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("meiyoubiandui"));
        }
        else if (ValidateManager.StartBattleUnitCheck() && !ValidateManager.DiscIsFullCheck(StartingBattle)
            && ValidateManager.CheckQuestAp(quest.ap))
        {
            Choose(quest, team);
            screen.GetOrAdd<QuestStart>();
            screen.Add<StartBattleApi>().Request(quest is MQuestHard ? 1 : 0);
            UiSound.Play("43_BattleSelect");
        }
    }

    protected override void OnEnabled() => listeners.Add(EngineEventType.UNIT_BEFORE_BATTLE_API_REQUEST_COMPLETE, EnterBattle);

    protected override void OnDisabled() => listeners.RemoveAll();

    private static List<UserUnitData> PresentTeam()
    {
        var teams = UnitTeamManager.GetInstance();
        var team = teams.unitPVETeamList.Find(saved => saved.team.number == teams.nowPVETeamIndex);
        var members = team?.details.OfType<TeamMemberData>() ?? [];
        return [.. members.Select(member => DataManage.GetInstance().GetUserUnitData(member.unitId)).OfType<UserUnitData>()];
    }

    private static void Choose(MChapterQuest quest, List<UserUnitData> team)
    {
        var page = MyPageManager.GetInstance();
        page.questType = quest is MQuestHard ? QuestType.HardNPC : QuestType.NormalNPC;
        (page.selectQuest, page.selectHardQuest) = (quest as MQuest, quest as MQuestHard);
        page.nowQuestIsNew = !QuestProgress.IsCleared(quest);
        UnitBeforeBattleTeamManager.GetInstance().nowTeamUnitList = team;
        SkillManager.GetInstance().combinedSkillList = UnionSkillsOf(team);
    }

    // A team for which none were chosen takes the first that it can fire.
    private static List<UnionSkillData?> UnionSkillsOf(List<UserUnitData> team)
    {
        var teams = UnitTeamManager.GetInstance();
        var chosen = teams.unitTeamCombinedSkillList.GetValueOrDefault(teams.nowPVETeamIndex) ?? [];
        var possible = MasterDataManage.GetUnionSkillBreakDownList(team).DistinctBy(skill => skill.skillData?.mUnionSkillId);
        return chosen.Exists(skill => skill is not null) ? chosen : [.. possible.Take(UnionSkillSlots)];
    }

    private void EnterBattle(EngineEvent e) => SceneConstant.sceneController.Load(SceneEnum.Battle, EMTipsType.GAME_STORY);
}
