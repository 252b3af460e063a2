/*
 * Plays two whole fights to check what accompanies a unit's entrance and fall. The first waits for
 * named sound cues after voices are taken out of the master data. The second routs the enemies
 * until the boss's warning, holds the fight and lets the same boss fall twice, comparing how far
 * the camera swings.
 */
namespace Yorunami.Play.Tests;

/// <summary>What is heard and seen when units enter and fall.</summary>
public sealed class BossFallJourneys
{
    [Fact]
    public void EnteringAndFallingHaveASoundAlsoWithoutVoices() => Journey.Play(game =>
    {
        game.EnterBattle(() =>
        {
            // The records are changed before the quest is set up, so its units are already built
            // without a voice for their death.
            var mute = typeof(MUnitBase).GetProperty(nameof(MUnitBase.deadVoice))!;
            foreach (var unit in MasterDataManage.All<MUnitBase>()) mute.SetValue(unit, "0");
            BattleSetUp.Quest(110110, BattleSetUp.StartingTeam(level: 30));
        });
        game.WaitForCue("55_Arrival_solo");
        game.WaitForControls();
        game.All<UnitFigure>().First(figure => figure.IsFriend).Die();
        game.WaitForCue("35_Elinination");
    });

    [Fact]
    public void TheStageShakesHarderWhenAGreatBossFalls() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Quest(110110, BattleSetUp.StartingTeam(level: 30)));
        game.RoutUntil<BossWarning>();
        game.WaitForControls();
        var battle = BattleManage.GetInstance()!;
        battle.Queue!.monsterPause = battle.Queue.heroPause = true;
        game.Wait(3);
        var boss = game.All<UnitFigure>().Single(figure => figure.IsBoss);
        var camera = game.Find<StageCamera>()!.Transform;
        Assert.True(BattleData.GetInstance().isHaveGreatBoss);

        var great = WidestSwing();
        BattleData.GetInstance().questData.isHaveGreatBoss = false;
        // The same fall with the flag off must swing less, but not vanish: after a swing of 10, it
        // must lie between 5 and 8.
        Assert.InRange(WidestSwing(), great / 2, great * 0.8f);

        // The resting height is read before the fall, and the camera is sampled over 120 single
        // frames. A swing of zero fails, since the comparison would then prove nothing.
        float WidestSwing()
        {
            var rest = camera.LocalPosition.Y;
            var widest = 0f;
            boss.Die();
            for (var frame = 0; frame < 120; frame++)
            {
                widest = Math.Max(widest, Math.Abs(camera.LocalPosition.Y - rest));
                game.Host.StepFrames(1);
            }

            Assert.NotEqual(0, widest);
            return widest;
        }
    });
}
