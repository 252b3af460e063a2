/*
 * Points the finger at a skill card, either briefly in a paused battle or, once an event reports
 * full energy, until the player presses the card.
 */
namespace Yorunami.Client;

public sealed partial class TutorialBattleLogic
{
    private const string WhyUnused = "The steps of each wave already point at the skills";

    [Unused(WhyUnused)]
    public sealed class ShowClickSkill1 : TutorialLogicItemBase
    {
        public override void StartStep()
        {
            this.SetPause(true);
            View.ShowFinger(this.GetSkillBtn(0), arrawUp: true, exCircal: false);
            After(1, End);
        }

        public override void End()
        {
            // The finger is hidden first, since ending the step can start the next one, which may
            // show its own.
            View.HideFingerAndCircal();
            base.End();
        }
    }

    [Unused(WhyUnused)]
    public class ShowClickSkillAdapter : LastingStep
    {
        /// <summary>
        /// GetSkillBtn treats any index but 1 and 2 as the first card, so 3 gives the same card as
        /// 0.
        /// </summary>
        private int skillIndex;

        public void SetIndex(int index) => skillIndex = index;

        public void SetData(string eventStr) => SetEventStr(eventStr == "" ? EngineEventType.BATTLE_SHOW_SKILLBAR : eventStr);

        public override void StartStep()
        {
            SetData("");
            base.StartStep();
        }

        /// <summary>
        /// The type test also rejects null, so the cast in CallHandel holds for each event accepted
        /// here.
        /// </summary>
        public override bool CheckEventHandel(EngineEvent e) => e.eventParams is SkillStateDate { isMaxEnergy: true };

        public override void CallHandel(EngineEvent e) => showClickSkill((SkillStateDate)e.eventParams!);

        protected virtual void showClickSkill(SkillStateDate skills)
        {
            var card = this.GetSkillBtn(skillIndex);
            View.ShowFinger(card, arrawUp: true, exCircal: false).SetBtn(card, End, AutoDes: true);
        }
    }
}
