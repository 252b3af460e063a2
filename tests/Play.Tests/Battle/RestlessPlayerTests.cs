/*
 * Plays a long run of random moves and checks after each that no action hangs and no tooltip is
 * left behind. The test method keeps the time of the action being shown, while the helpers choose
 * and carry out one move at a time from the same random source. At the end enough quests must be
 * cleared, so a run that got stuck somewhere does not pass.
 */
namespace Yorunami.Play.Tests;

/// <summary>A player who taps anything at any moment: in titles, cut-ins and results, paused and at every speed.</summary>
public sealed class RestlessPlayerTests
{
    private const int Moves = 1200;
    private const double MostSecondsInOneAction = 120;

    private static readonly string[] Controls =
    [
        "SpeedBtn", "AutoBtn", "SetBtn", "resumeBtn", "SkillItem", "SkillItem (1)", "item0", "turnBtn",
        "Panel_2", "RankUpAnima", "FirstClearRewardAnima", "keepBtn", "sellBtn",
        "nextBtn", "restartBtn", "reliveBtn", "MessageBox/enterBtn", "StoryBtn",
        "MapWorldItem#6", "QuestSelectItem#1", "StartBattleBtn",
    ];

    [Fact]
    public void NoOrderOfTapsHangsABattleOrLeavesATooltip() => Journey.Play(game =>
    {
        // The fixed seed gives the same choices in each run, so a failure can be looked at again.
        var random = new Random(1);
        game.StartAs(Prepared.PastTutorial);
        game.StartQuest("1-1");
        SkillEmitter? action = null;
        var since = Clock.RealTime;

        for (var move = 0; move < Moves; move++)
        {
            Fidget(game, random);
            game.Wait(random.NextDouble() * 0.4);
            var current = BattleManage.GetInstance()?.battleShow?.Current;
            // The time starts afresh only with a different action. Between actions it runs on, so
            // a battle that stops starting new ones is caught too.
            if (current is not null && current != action)
            {
                action = current;
                since = Clock.RealTime;
            }

            Assert.InRange(Clock.RealTime - since, 0, MostSecondsInOneAction);
            Assert.Null(game.Find<Tips>());
        }
        Assert.True(QuestProgress.All(isHard: false).Count(QuestProgress.IsCleared) >= 2);
    });

    private static void Fidget(Journey game, Random random)
    {
        var battle = BattleManage.GetInstance();
        var roll = random.Next(100);
        // Out of 100 rolls, 70 tap a control, 20 a spot on the field, 3 press back, 2 hold a card
        // and 5 feed the union gauge. Without a running battle, only controls are tapped.
        if (roll < 70 || battle?.Queue is null) TapAControl(game, random);
        else if (roll < 90) game.TapAt(new Vector2(random.Next(1136), random.Next(120, 420)));
        else if (roll < 93) game.PressBack();
        else if (roll < 95) HoldACard(game, random);
        else battle.FriendUnion!.AddCombinationSkillValue(40);
    }

    private static void TapAControl(Journey game, Random random)
    {
        // Draws three names, possibly the same one twice, and taps the first that can be tapped.
        // If none can, the move passes without a tap.
        if (random.GetItems(Controls, 3).FirstOrDefault(game.CanTap) is { } control) game.TapAtOnce(control);
    }

    private static void HoldACard(Journey game, Random random)
    {
        InputFeed.MovePointer(new Vector2(random.Next(306, 1100), 50));
        InputFeed.Press();
        // Up to four seconds, so both short presses and long holds occur. The pause after the
        // release lets a tip close before the caller looks for one.
        game.Wait(random.NextDouble() * 4);
        InputFeed.Release();
        game.Wait(0.5);
    }
}
