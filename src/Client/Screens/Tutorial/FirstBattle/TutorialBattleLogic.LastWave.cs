namespace Yorunami.Client;

// The steps of the last wave, with the boss. They explain the union skill, and lead from the result to the full download.
public sealed partial class TutorialBattleLogic
{
    // Shows the union gauge.
    private sealed class Step17 : StepPlayNovraAdapter
    {
        private const int GaugeOneBlowShort = 29;

        public Step17() => SetData(EngineEventType.BattleTitleShowEnd, "0000_10_battle");

        public override void CallHandel(EngineEvent e)
        {
            base.CallHandel(e);
            this.SetPause(true);
            Battle.freeOp = false;
            View.SetMask(true);

            // Earlier blows may already have filled a part of the gauge.
            Battle.FriendUnion!.AddCombinationSkillValue(-CombinationHeroLogic.FullBar);
            Battle.FriendUnion.AddCombinationSkillValue(GaugeOneBlowShort);
            View.ShowCSkill();
        }
    }

    // Lets the player strike the blow that fills the union gauge.
    private sealed class Step18() : LastingStep(EngineEventType.OnExecuteAttack)
    {
        private const float BlowSeconds = 1.5f, SecondsUntilNextFrame = 0.001f;

        private bool hasChosen;

        public override void StartStep()
        {
            var hero = Queue.heroTroops[0];
            hero.InitEnergy(hero.maxSpeedTime * NearlyFull);
            this.SetPause(true);
            AskForSkill(this.GetSkillBtn(0), "tutorialFillGauge", () =>
            {
                this.SetPause(false);
                hasChosen = true;
            });
            base.StartStep();

            // Selects the first hero, whose skills the skill bar then shows.
            After(SecondsUntilNextFrame, () => TutorialLogicEx.Touch(TutorialLogicEx.LogicOf(Allies[0]), "Hero_0"));
        }

        public override bool CheckEventHandel(EngineEvent e) => hasChosen && this.Check_OnExecuteAttack(e, [Allies[0]]);

        public override void CallHandel(EngineEvent e) => After(BlowSeconds, () => Play("0000_11_battle", End));
    }

    // Lets the player use the union skill, by a drag on its card. The mask would catch this drag, so the mask is shifted.
    private sealed class Step19() : TutorialEventTrigerItem(EngineEventType.OnEnterCombinedSkillUse)
    {
        private const float MaskShift = -400;
        private const int AttackThatBeatsTheBoss = 1000;

        public override void StartStep()
        {
            View.SetMask(true, MaskShift);
            View.hand.SetSliderStyle();
            View.ShowFinger(TutorialView.Find(TutorialView.UnionCard)!, arrawUp: true, exCircal: false).LightSpot();
            Say("tutorialPullUnion");
            base.StartStep();
            TutorialViewController.ChangeAttack(Allies[0], AttackThatBeatsTheBoss);

            // From now on no unit gains energy, so that none acts before the player has used the skill. The energy needn't be
            // switched on again, because the skill ends the battle.
            Battle.globleApAdd = false;
        }

        public override void CallHandel(EngineEvent e)
        {
            View.SetMask(true);
            View.HideFingerAndCircal();
        }
    }

    // Waits for the battle's result, and leads on to the full download. This stage of the tutorial counts as done as soon as the
    // treasures are shown.
    private sealed class Step20() : LastingStep(EngineEventType.OnBattleResultPanelONclick)
    {
        public override void StartStep()
        {
            View.SetMask(false);
            base.StartStep();
        }

        public override bool CheckEventHandel(EngineEvent e) => e.eventParams is BattleResultPanelScript.DropStep;

        public override void CallHandel(EngineEvent e)
        {
            TutorialViewController.Inst.SaveStepEnd(TutorialViewController.MType.battleTutorial);
            View.SetMask(true);
            View.ShowMaskBtnAndFinger("BattleResultWin/Panel_4/keepBtn", () =>
            {
                View.SetMaskColorBlack(Color.Black);
                Play("0000_16_battle", LeaveForTheDownload);
            });

            // The sheet with the treasures stays bright above the dark mask.
            View.CloneObj("BattleResultWin/Panel_4/sheet");
        }

        private void LeaveForTheDownload()
        {
            const string ClosingSound = SoundUtilName.CANCEL;
            var sound = SoundControll.GetInstance();

            Queue.monsterPause = false;
            foreach (var music in new[] { BattleSounds.ArenaMusic, BattleSounds.BossMusic, BattleSounds.QuestMusic })
                sound.DeleteFromPlayinglist(music);
            ViewController.GetInstance().Clear();
            sound.SetVolume(SoundType.SE, 0);
            GameInitializationLogic.GameFirstDonwload();

            // If a view was just closed, its sound mustn't go on when the effects can be heard again.
            sound.DeleteFromPlayinglist(ClosingSound);
            if (sound.IsSoundOn)
                TimeDelay.inst.AddTimeScale(() => sound.SetVolume(SoundType.SE, sound.ChosenVolume(SoundType.SE)), 0.1f);
            End();
        }
    }
}
