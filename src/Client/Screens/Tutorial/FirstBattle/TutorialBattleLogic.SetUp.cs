using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed partial class TutorialBattleLogic
{
    private sealed class StepInitBattle : TutorialLogicItemBase
    {
        public override void StartStep() => View.Ask<GetJsonTutorialStepApi>(request => request.Call())
            .Then(answer => _Step1Continue(answer.Script)).Refused(() => _Step1Continue(null));

        private static void SetUp(string text)
        {
            var description = FirstBattleDescription.Read(text);
            MyPageManager.GetInstance().Chosen = new ChosenStoryQuest(description.QuestRow, IsNew: false);
            BattleData.GetInstance().NPCDecode(description.Quest, description.Units, [description.Union]);
            BattleData.GetInstance().isTutorial = true;

            // In the first wave, the first hero fights alone.
            TutorialBattleManage.HideHero([description.Units[1].mUnitId, description.Units[2].mUnitId]);
            TutorialConst.beforeBattleJSon = text;
        }

        private void _Step1Continue(JsonObject? info)
        {
            try
            {
                // If the server has refused or sent nothing, the text is empty. Reading it fails, which leads to the built-in
                // battle.
                SetUp(info?["beginnerQuest"].AsText() ?? "");
            }
            catch (Exception flaw)
            {
                EngineLog.Warning($"The server's first battle cannot be used, so the built-in one is fought: {flaw.Message}");
                SetUp(FirstBattleDescription.BuiltIn);
            }

            // With this flag, the battle plays the scenes in which the other two heroes join, before the second wave.
            BattleUIManage.isBeforTutorial = true;

            // Two later steps switch the camera effects on for a critical hit.
            CameraEffects = false;
            SceneConstant.sceneController.Load(SceneEnum.Battle, EMTipsType.GAME_STORY);
            End();
        }
    }
}
