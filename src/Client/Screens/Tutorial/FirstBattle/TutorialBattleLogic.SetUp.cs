using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed partial class TutorialBattleLogic
{
    /// <summary>Fetches the battle's description and loads the battle.</summary>
    private sealed class StepInitBattle : TutorialLogicItemBase
    {
        public override void StartStep() => View.StartRoutine(Fetch());

        private static void SetUp(string text)
        {
            var description = FirstBattleDescription.Read(text);
            var (team, page) = (UnitBeforeBattleTeamManager.GetInstance(), MyPageManager.GetInstance());
            var unionSkills = SkillManager.GetInstance().combinedSkillList = [description.Union];
            (team.nowTeamUnitList, team.friendUnit) = (description.Units, null);
            page.Chosen = new ChosenStoryQuest(description.Record, IsNew: false);
            BattleData.GetInstance().NPCDecode(description.Quest, team.GetNowPageUnidDataList(), unionSkills);
            BattleData.GetInstance().isTutorial = true;
            TutorialBattleManage.HideHero([description.Units[1].mUnitId, description.Units[2].mUnitId]);
            TutorialConst.beforeBattleJSon = text;
        }

        // A request that was refused has told so in a box, and leaves no answer.
        private IEnumerable<Wait> Fetch()
        {
            JsonObject? answer = null;
            var request = View.Owner.Add<GetJsonTutorialStepApi>();
            request.Call(info => answer = info);
            yield return Wait.Until(() => answer is not null || (request == null
                && MessageBoxManage.GetInstance().showData is null));
            _Step1Continue(answer);
        }

        private void _Step1Continue(JsonObject? info)
        {
            try
            {
                SetUp(info?["beginnerQuest"].AsText() ?? "");
            }
            catch (Exception flaw)
            {
                EngineLog.Warning($"The server's first battle cannot be used, so the built-in one is fought: {flaw.Message}");
                SetUp(FirstBattleDescription.BuiltIn);
            }

            (BattleUIManage.isBeforTutorial, CameraEffects) = (true, false);
            SceneConstant.sceneController.Load(SceneEnum.Battle, EMTipsType.GAME_STORY);
            End();
        }
    }
}
