namespace Yorunami.Client;

// The band is complete: choosing a hero, healing, and aiming.
public sealed partial class TutorialBattleLogic
{
    private const float NearlyFull = 0.9f;

    /// <summary>The enemies get a head start.</summary>
    private sealed class Step11() : TutorialEventTrigerItem(EngineEventType.BattleTitleShowEnd)
    {
        public override void StartStep()
        {
            this.SetPause(true);
            base.StartStep();
        }

        public override void CallHandel(EngineEvent e) =>
            Queue.monsterTroops.ForEach(enemy => enemy.InitEnergy(enemy.maxSpeedTime * NearlyFull));

        public override void PreEnd()
        {
            End();
            Queue.heroTroops[0].AddSpeed(-60);
        }
    }

    /// <summary>Three blows fall on the first hero.</summary>
    private sealed class Step12() : TutorialEventTrigerItem(EngineEventType.OnExecuteAttack)
    {
        private int count;

        public override void StartStep()
        {
            this.SetPause(false);
            Queue.heroPause = true;
            base.StartStep();
        }

        public override bool CheckEventHandel(EngineEvent e) => !this.Check_OnExecuteAttack(e, Enemies) || ++count == 3;

        public override void CallHandel(EngineEvent e)
        {
            this.SetPause(true);
            Queue.heroPause = false;
            Play("0000_04_battle", End);
        }

        public override void PreEnd() { }
    }

    /// <summary>The player selects the healer.</summary>
    private sealed class Step13 : TutorialLogicItemBase
    {
        public override void StartStep()
        {
            this.MainUnitSelectShow(TutorialLogicEx.LogicOf(Allies[0]), "Hero_1", () => Play("0000_05_battle", End));
            Say("tutorialTapHealer");
        }
    }

    /// <summary>The healer's skill.</summary>
    private sealed class Step14() : TutorialEventTrigerItem(EngineEventType.OnExecuteAttack)
    {
        private bool io;

        public override void StartStep()
        {
            base.StartStep();
            AskForSkill(this.GetSkillBtn(1), "tutorialTapHealing", () =>
            {
                this.SetPause(false);
                io = true;
            });
        }

        public override bool CheckEventHandel(EngineEvent e) => io && this.Check_OnExecuteAttack(e, [Allies[1]]);

        public override void CallHandel(EngineEvent e)
        {
            Log.Warning("CallHandel");
            After(3, () =>
            {
                this.SetPause(true);
                Play("0000_06_battle", () => Play("0000_07_battle", End));
            });
        }

        public override void PreEnd() { }
    }

    /// <summary>The player chooses a target.</summary>
    private sealed class Step15 : TutorialLogicItemBase
    {
        public override void StartStep()
        {
            this.MainUnitSelectShow(TutorialLogicEx.LogicOf(Enemies[1]), "Monster_2", End);
            Say("tutorialTapEnemy");
        }
    }

    /// <summary>A critical hit on that target; the rest of the wave is the player's.</summary>
    private sealed class Step16() : TutorialEventTrigerItem(EngineEventType.OnExecuteAttack)
    {
        public override void StartStep()
        {
            base.StartStep();
            this.ChangeLuck(Allies[2], SureCriticalHit);
            foreach (var unit in new[] { Allies[1], Enemies[1], Enemies[0] }) this.ChangeLuck(unit, 0);
            CameraEffects = true;
            this.SetPause(false);
        }

        public override bool CheckEventHandel(EngineEvent e) => this.Check_OnExecuteAttack(e, [Allies[2]]);

        public override void CallHandel(EngineEvent e)
        {
            this.ChangeLuck(Allies[2], 0);
            CameraEffects = false;
            this.SetPause(true);
            After(4.5f, () => Play("0000_09_battle", SetFree), isRunTime: false);
        }

        public override void PreEnd() { }

        private void SetFree()
        {
            Battle.freeOp = true;
            View.SetMask(false);
            End();
            this.SetPause(false);
        }
    }
}
