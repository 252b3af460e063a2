namespace Yorunami.Client;

// The steps of the second wave, in which all three heroes fight. They explain how to choose a hero, to heal, and to aim.
public sealed partial class TutorialBattleLogic
{
    private const float NearlyFull = 0.9f;

    private const int SpeedTakenToGiveOthersTurns = 60;

    // Makes the enemies' energy bars nearly full, so that they strike first.
    private sealed class Step11() : TutorialEventTrigerItem(EngineEventType.BattleTitleShowEnd)
    {
        public override void StartStep()
        {
            this.SetPause(true);
            base.StartStep();
        }

        public override void CallHandel(EngineEvent e)
        {
            Queue.monsterTroops.ForEach(enemy => enemy.InitEnergy(enemy.maxSpeedTime * NearlyFull));
            Queue.heroTroops[0].AddSpeed(-SpeedTakenToGiveOthersTurns);
        }
    }

    // Waits until the enemies have struck three times, and plays a scene about it.
    private sealed class Step12() : LastingStep(EngineEventType.OnExecuteAttack)
    {
        private const int Blows = 3;

        private int count;

        public override void StartStep()
        {
            this.SetPause(false);
            Queue.heroPause = true;
            base.StartStep();
        }

        public override bool CheckEventHandel(EngineEvent e)
        {
            var isEnemysBlow = this.Check_OnExecuteAttack(e, Enemies);

            // heroPause doesn't stop a blow that a hero has already begun. With such a blow, the step ends early.
            if (!isEnemysBlow) return true;
            count++;
            return count == Blows;
        }

        public override void CallHandel(EngineEvent e)
        {
            this.SetPause(true);
            Queue.heroPause = false;
            Play("0000_04_battle", End);
        }
    }

    // Lets the player select the hero who can heal.
    private sealed class Step13 : TutorialLogicItemBase
    {
        public override void StartStep()
        {
            const string Healer = "Hero_1";

            var anyHero = TutorialLogicEx.LogicOf(Allies[0]);
            this.MainUnitSelectShow(anyHero, Healer, () => Play("0000_05_battle", End));
            Say("tutorialTapHealer");
        }
    }

    // Lets the player choose the healing skill, and waits until the hero has used it.
    private sealed class Step14() : LastingStep(EngineEventType.OnExecuteAttack)
    {
        private const float HealingSeconds = 3;

        private bool hasChosen;

        public override void StartStep()
        {
            base.StartStep();
            AskForSkill(this.GetSkillBtn(1), "tutorialTapHealing", () =>
            {
                this.SetPause(false);
                hasChosen = true;
            });
        }

        public override bool CheckEventHandel(EngineEvent e) => hasChosen && this.Check_OnExecuteAttack(e, [Allies[1]]);

        public override void CallHandel(EngineEvent e)
        {
            Log.Warning("CallHandel");
            After(HealingSeconds, () =>
            {
                this.SetPause(true);
                Play("0000_06_battle", () => Play("0000_07_battle", End));
            });
        }
    }

    // Lets the player choose the enemy to attack.
    private sealed class Step15 : TutorialLogicItemBase
    {
        public override void StartStep()
        {
            // Monster_0 was the enemy of the first wave. So the second enemy of this wave is Monster_2.
            this.MainUnitSelectShow(TutorialLogicEx.LogicOf(Enemies[1]), "Monster_2", End);
            Say("tutorialTapEnemy");
        }
    }

    // Shows a critical hit on the chosen enemy, and then lets the player fight freely until the end of the wave.
    private sealed class Step16() : LastingStep(EngineEventType.OnExecuteAttack)
    {
        private const float BlowSeconds = 4.5f;

        public override void StartStep()
        {
            base.StartStep();
            this.ChangeLuck(Allies[2], LuckForSureCriticalHit);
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

            // The battle is paused, but the blow is still being shown, in game time. So this waits in game time too.
            After(BlowSeconds, () => Play("0000_09_battle", SetFree), isRunTime: false);
        }

        private void SetFree()
        {
            Battle.freeOp = true;
            View.SetMask(false);
            End();
            this.SetPause(false);
        }
    }
}
