/*
 * Covers a running fight or scene with a waiting panel, the closing question, a network error or a
 * message, and checks that nothing moves until the cover is gone. Fights are compared through
 * Standing, a text of their state taken before and after a wait. Scenes are judged by the reader's
 * pages and choices.
 */
namespace Yorunami.Play.Tests;

/// <summary>A fight or a scene stands still while something covers it that the player hasn't opened.</summary>
public sealed class CoverJourneys
{
    private static BattleManage Battle => BattleManage.GetInstance()!;

    private static NovelReader Reader => NovraManager.Instance.Engine.reader;

    // The fight's state as a text, which any blow, turn or second would change.
    private static string Standing
    {
        // With 80 seconds left, 4 actions and a first unit at 300 hp, the text starts with "80 4
        // 300/". Both sides' units are included, so a blow on either one changes it.
        get
        {
            var units = Battle.battleContext.frendTroops.Concat(Battle.battleContext.enemyTroops);
            var states = string.Join(' ', units.Select(unit => $"{unit.hp}/{unit.speedTime}"));
            return $"{Battle.Countdown.SecondsLeft} {Battle.battleShow?.ActionCount} {states}";
        }
    }

    [Theory]
    [InlineData("battle-hud")]
    [InlineData("arena-fight")]
    [InlineData("raid-standby")]
    public void AFightWaitsBehindWhateverCoversItAndABrokenLineTearsItOff(string stop)
    {
        using var installation = new Installation();
        installation.Play(game =>
        {
            game.StartAt(stop);
            if (stop == "raid-standby") game.Tap("StartBattleBtn");
            game.WaitForControls();

            SceneConstant.waitPanle.Show();
            AssertStandsStill(game);
            SceneConstant.waitPanle.Hide();
            AssertGoesOn(game);

            game.Host.CloseWindow();
            AssertStandsStill(game);
            game.Tap("MessageBox/cancelBtn");
            AssertGoesOn(game);

            // Unlike the two covers before, this one can't be dismissed back into the fight: its
            // button ends it, and the next start reports the interruption.
            EngineEventManager.Post(EngineEventType.SYSTEM_NETWORK_ERROR);
            AssertStandsStill(game);
            game.Tap("MessageBox/enterBtn");
        });
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            game.WaitForText("中断");
        });
    }

    [Fact]
    public void AUnionCardThatIsBeingPulledWhenABoxComesStaysUnplayed() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Quest(110307, Bands.Fireworks(level: 1)));
        game.WaitForControls();
        // The bar is filled so that only the box can keep the card from being played.
        Battle.FriendUnion!.AddCombinationSkillValue(CombinationHeroLogic.FullBar);
        var place = game.WaitForControl("item0");
        game.Hold("item0", seconds: 0.05, look: () =>
        {
            InputFeed.MovePointer(place + new Vector2(0, 20));
            game.Wait(0.05);
            MessageBoxManage.Tell("guildkaifangle");
            game.Wait(0.05);
            // The pull goes on from 20 to 90 after the box has come, within the same hold. The
            // card must not follow it.
            InputFeed.MovePointer(place + new Vector2(0, 90));
            game.Wait(0.05);
        });

        game.Tap("MessageBox/enterBtn");
        game.Wait(5);
        Assert.Equal(0, BattleUIManage.instance!.fitSkillNum);
        Assert.Equal(CombinationHeroLogic.FullBar, Battle.FriendUnion.combinationSkillBar);
    });

    [Fact]
    public void ASceneNeitherTurnsNorEndsBehindABoxAndGoesOnAfterIt() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        game.ReadsScenes = true;
        NovraManager.Instance.start("110104_before");
        Reader.IsAuto = true;
        game.Wait(2);

        var question = Ask(game);
        game.Wait(30);
        // Thirty seconds on auto would turn pages, so a single page in the backlog shows that the
        // scene stood still.
        Assert.Single(Reader.backlog.Pages);
        question.Close();
        game.WaitUntil(() => Reader.choices.IsOpen);

        game.PressBack();
        question = Ask(game);
        game.Wait(1.3);
        // Keys, wheel and back are all tried behind the box. None may pick a choice, open the
        // backlog or end the scene.
        InputFeed.Type("1");
        InputFeed.Scroll(1);
        game.Press(Key.Enter);
        game.PressBack();
        game.Wait(1);
        question.Close();
        Assert.Equal((true, true, false), (NovraManager.Instance.IsPlaying, Reader.choices.IsOpen, Reader.backlog.IsOpen));
    });

    private static MessageBoxData Ask(Journey game)
    {
        var question = new MessageBoxData { msg = "?", isService = true, isDanger = true };
        question.Show();
        game.Host.StepFrames(1);
        return question;
    }

    private static void AssertStandsStill(Journey game)
    {
        // The first second lets a blow that is already under way finish, so that it doesn't count
        // as movement.
        game.Wait(1);
        var before = Standing;
        game.Wait(60);
        Assert.Equal(before, Standing);
    }

    private static void AssertGoesOn(Journey game)
    {
        var before = Standing;
        game.WaitUntil(() => Standing != before, seconds: 3);
    }
}
