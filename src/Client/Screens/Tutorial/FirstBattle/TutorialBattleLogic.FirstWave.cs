namespace Yorunami.Client;

// One hero against one enemy: the bar, the ordinary attack, the enemy's turn, and a skill.
public sealed partial class TutorialBattleLogic
{
    private const int SlowedToWatch = 20, SureCriticalHit = 100;
    private const float LookSeconds = 2, GapToTheHpBar = 4;

    private static void ShowBeatFromNear(string unitName, string wordKey) => Lens.CloseIn(Battle.GetUnit(unitName), () =>
    {
        View.ShowCircalEffect(TutorialView.Find($"{Hud}HPCont/{unitName}/ShowCont/Energy_Full")!);
        View.LightSpot(snug: true, above: -GapToTheHpBar);
        Say(wordKey);
    });

    private sealed class Step2 : StepPlayNovraAdapter
    {
        public Step2() => SetData(EngineEventType.BattleTitleShowEnd, "0000_01_battle");
    }

    /// <summary>The hero's bar fills.</summary>
    private sealed class FingerGoToUI() : TutorialEventTrigerItem(EngineEventType.UnitLogicActionStatusChange)
    {
        public override void StartStep()
        {
            Queue.heroTroops[0].AddSpeed(-SlowedToWatch);
            ShowBeatFromNear("Hero_0", "tutorialOwnBeat");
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

    /// <summary>The ordinary attack, too weak to end the lesson.</summary>
    private sealed class Step6() : TutorialEventTrigerItem(EngineEventType.OnExecuteAttack)
    {
        public override void StartStep()
        {
            this.SetPause(true);
            this.ChangeAttack(Allies[0], 5);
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

    /// <summary>The enemy's bar fills.</summary>
    private sealed class Step7() : TutorialEventTrigerItem(EngineEventType.UnitLogicActionStatusChange)
    {
        private bool isFull;

        public override void StartStep()
        {
            Queue.monsterPause = true;
            this.ChangeAttack(Allies[0], 40);
            base.StartStep();
            After(1.5f, ShowTheBar);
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

        public override void PreEnd() { }

        public override void End()
        {
            Queue.monsterPause = false;
            base.End();
        }

        // The bar is nearly full by now, and waits until the word can have been read.
        private void ShowTheBar()
        {
            if (isFull) return;
            this.SetPause(true);
            ShowBeatFromNear("Monster_0", "tutorialEnemyBeat");
            After(LookSeconds, () => this.SetPause(false));
        }
    }

    /// <summary>The enemy strikes.</summary>
    private sealed class Step8() : TutorialEventTrigerItem(EngineEventType.OnExecuteAttack)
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

        public override void PreEnd() { }
    }

    /// <summary>The player reserves a skill.</summary>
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

    /// <summary>The skill ends the wave.</summary>
    private sealed class Step10() : TutorialEventTrigerItem(EngineEventType.OnExecuteAttack)
    {
        private int oldLuck;

        public override void StartStep()
        {
            oldLuck = this.ChangeLuck(Allies[0], SureCriticalHit);
            CameraEffects = true;
            this.SetPause(false);
            base.StartStep();
        }

        public override bool CheckEventHandel(EngineEvent e) => this.Check_OnExecuteAttack(e, Allies);

        public override void CallHandel(EngineEvent e) => Queue.heroTroops[0].AddSpeed(SlowedToWatch);

        public override void End()
        {
            CameraEffects = false;
            this.ChangeLuck(Allies[0], oldLuck);
            this.SetPause(true);
            base.End();
        }
    }
}
