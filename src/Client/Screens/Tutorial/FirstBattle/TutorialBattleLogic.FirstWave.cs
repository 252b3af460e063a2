namespace Yorunami.Client;

// The steps of the first wave, in which one hero fights one enemy. They explain the bars, the ordinary attack and the skills.
public sealed partial class TutorialBattleLogic
{
    private const int SpeedTakenWhileExplaining = 20, WeakAttack = 5, PlainAttack = 40, LuckForSureCriticalHit = 100;
    private const float LookSeconds = 2;

    // The HP bar is just above the energy bar. The lit spot ends this much lower than usual, so that the HP bar stays dark.
    private const float GapToTheHpBar = 4;

    private static void ShowBarFromNear(string unitName, string wordKey) => Lens.CloseIn(Battle.GetUnit(unitName), () =>
    {
        View.ShowCircalEffect(TutorialView.Find($"{Hud}HPCont/{unitName}/ShowCont/Energy_Full")!);
        View.LightSpot(snug: true, above: -GapToTheHpBar);
        Say(wordKey);
    });

    private sealed class Step2 : StepPlayNovraAdapter
    {
        public Step2() => SetData(EngineEventType.BattleTitleShowEnd, "0000_01_battle");
    }

    // Explains the hero's energy bar, and waits until it is full and the hero can act.
    private sealed class FingerGoToUI() : TutorialEventTrigerItem(EngineEventType.UnitLogicActionStatusChange)
    {
        public override void StartStep()
        {
            Queue.heroTroops[0].AddSpeed(-SpeedTakenWhileExplaining);
            ShowBarFromNear("Hero_0", "tutorialOwnBeat");
            base.StartStep();
        }

        public override bool CheckEventHandel(EngineEvent e) => this.Check_UnitLogicActionStatusChange_LineUpAttack(e, Allies);

        public override void CallHandel(EngineEvent e)
        {
            this.SetPause(true);
            Lens.Back();
        }

        public override void End()
        {
            View.HideFingerAndCircal();
            base.End();
        }
    }

    // Explains the ordinary attack. It is so weak here that the enemy survives it.
    private sealed class Step6() : TutorialEventTrigerItem(EngineEventType.OnExecuteAttack)
    {
        public override void StartStep()
        {
            this.SetPause(true);
            this.ChangeAttack(Allies[0], WeakAttack);
            ExplainSkill(this.GetSkillBtn(0), "tutorialOrdinaryAttack");
            After(LookSeconds, () =>
            {
                View.HideFingerAndCircal();
                this.SetPause(false);
                base.StartStep();
            });
        }

        public override bool CheckEventHandel(EngineEvent e) => this.Check_OnExecuteAttack(e, Allies);
    }

    // Explains the enemy's energy bar, and waits until it is full and the enemy can act.
    private sealed class Step7() : LastingStep(EngineEventType.UnitLogicActionStatusChange)
    {
        private const float SecondsUntilNearlyFull = 1.5f;

        private bool isFull;

        public override void StartStep()
        {
            // The enemy's bar fills, but the enemy doesn't strike before this step has ended.
            Queue.monsterPause = true;
            this.ChangeAttack(Allies[0], PlainAttack);
            base.StartStep();
            After(SecondsUntilNearlyFull, ShowTheBar);
        }

        public override bool CheckEventHandel(EngineEvent e) => this.Check_UnitLogicActionStatusChange_LineUpAttack(e, Enemies);

        public override void CallHandel(EngineEvent e)
        {
            isFull = true;
            View.HideFingerAndCircal();
            Lens.Back();
            Play("0000_13_battle", End);
            this.SetPause(true);
        }

        public override void End()
        {
            Queue.monsterPause = false;
            base.End();
        }

        private void ShowTheBar()
        {
            if (isFull) return;
            this.SetPause(true);
            ShowBarFromNear("Monster_0", "tutorialEnemyBeat");
            After(LookSeconds, () => this.SetPause(false));
        }
    }

    // Waits until the enemy has struck, and plays a scene about it.
    private sealed class Step8() : LastingStep(EngineEventType.OnExecuteAttack)
    {
        public override void StartStep()
        {
            this.SetPause(false);
            base.StartStep();
        }

        public override bool CheckEventHandel(EngineEvent e) => this.Check_OnExecuteAttack(e, Enemies);

        public override void CallHandel(EngineEvent e) => After(LookSeconds, () =>
        {
            this.SetPause(true);
            Play("0000_14_battle", End);
        });
    }

    // Lets the player choose the skill that the hero will use as soon as the energy bar is full.
    private sealed class Step9 : TutorialLogicItemBase
    {
        public override void StartStep() => AskForSkill(this.GetSkillBtn(1), "tutorialTapSkill", () =>
        {
            View.ClearBgAction();
            ExplainSkill(this.GetSkillBtn(1), "tutorialSkillReserved");
            After(LookSeconds, () =>
            {
                View.HideFingerAndCircal();
                End();
            });
        });
    }

    // Waits until the hero uses the chosen skill, whose critical hit ends the wave.
    private sealed class Step10() : TutorialEventTrigerItem(EngineEventType.OnExecuteAttack)
    {
        private int oldLuck;

        public override void StartStep()
        {
            oldLuck = this.ChangeLuck(Allies[0], LuckForSureCriticalHit);
            CameraEffects = true;
            this.SetPause(false);
            base.StartStep();
        }

        public override bool CheckEventHandel(EngineEvent e) => this.Check_OnExecuteAttack(e, Allies);

        public override void CallHandel(EngineEvent e) => Queue.heroTroops[0].AddSpeed(SpeedTakenWhileExplaining);

        public override void End()
        {
            CameraEffects = false;

            // The hit is already computed, so it stays critical.
            this.ChangeLuck(Allies[0], oldLuck);
            this.SetPause(true);
            base.End();
        }
    }
}
