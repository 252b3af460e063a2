namespace Yorunami.Client;

// Two more ways to point at a skill, which the script does not use at present.
public sealed partial class TutorialBattleLogic
{
    /// <summary>Holds the battle and points at the ordinary attack for a second.</summary>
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
            View.HideFingerAndCircal();
            base.End();
        }
    }

    /// <summary>Asks for a skill as soon as the cards show a hero whose bar is full.</summary>
    [Unused("The script shows the first skill by itself")]
    public class ShowClickSkillAdapter : TutorialEventTrigerItem
    {
        private int skillIndex;

        public void SetIndex(int index) => skillIndex = index;

        public void SetData(string eventStr) => SetEventStr(eventStr == "" ? EngineEventType.BATTLE_SHOW_SKILLBAR : eventStr);

        public override void StartStep()
        {
            SetData("");
            base.StartStep();
        }

        public override bool CheckEventHandel(EngineEvent e) => e.eventParams is SkillStateDate { isMaxEnergy: true };

        public override void CallHandel(EngineEvent e) => showClickSkill((SkillStateDate)e.eventParams!);

        public override void PreEnd() { }

        protected virtual void showClickSkill(SkillStateDate skills)
        {
            var card = this.GetSkillBtn(skillIndex);
            View.ShowFinger(card, arrawUp: true, exCircal: false).SetBtn(card, End, AutoDes: true);
        }
    }
}
