/*
 * Walks through one guided battle in a single test, so each step starts from the state the last
 * one left, and their order matters. The steps trim the HUD, move the camera, reserve a skill,
 * choose targets, hold a wave and play the union skill. They steer through Battle.pause and learn
 * what happened from engine events. Part finds pieces of the HUD by path, and the waiting helpers
 * run the game until an event has come.
 */
namespace Yorunami.Play.Tests;

/// <summary>
/// The first battle with its real HUD, while the test does what a tutorial's guide may do: hide parts, hold the fight, move the
/// camera, and press cards.
/// </summary>
public sealed class GuidedBattleTests
{
    private const string Cards = "SkillBar/SkillCont/SkillItem", UnionCard = "SkillBar/CombinedSkillBar/ShowCont/item0";

    /// <summary>
    /// Hidden at the start and checked again when the battle is over, so nothing in between may
    /// switch them back on.
    /// </summary>
    private static readonly string[] Controls = ["MiniChat", "SetBtn", "MusicMiniPlayer", "AutoBtn"];
    private static readonly string[] UnionParts = [$"{UnionCard}/IconCont", $"{UnionCard}/IconBg", "SkillBar/EnergyCont"];

    private static TutorialBattleManage Battle => TutorialBattleManage.Inst!;

    private static UnitLogic Hero => Battle.Queue!.heroTroops[0];

    [Fact]
    public void AGuideLeadsThroughTheFirstBattle() => Journey.Play(game =>
    {
        OpenWithATrimmedHud(game);
        ShowTheBarsFromNear(game);
        PressASkillInThePause(game);
        PointAtUnits(game);
        HoldThroughTheBossEntrance(game);
        TeachTheUnionSkill(game);

        game.WaitUntil(() => Battle.isGameOver);
        Assert.DoesNotContain(Controls, name => Part(name).ActiveSelf);
    });

    private static void OpenWithATrimmedHud(Journey game)
    {
        var heard = new List<string>();
        game.EnterBattle(() =>
        {
            BattleSetUp.FirstBattle();
            TutorialBattleManage.HideHero([BattleSetUp.Hokuto, BattleSetUp.Chirin]);
            GlobalManager.GetInstance().isCameraEffectOpenDebug = false;
            // The same view is announced through two separate event systems, one keyed by text and
            // one by enum. Both listeners are added before the HUD opens, or its announcement
            // would be missed.
            On(EngineEventType.OnViewShow, e => heard.Add($"text {e.eventParams?.GetType().Name}"));
            GlobalEvent.inst.AddEvent(GlobalEventType.OnViewShow, view => heard.Add($"enum {view[0]?.GetType().Name}"));
        });
        game.WaitFor<BattleUIManage>();
        // Other views may be announced too, so only lines about the HUD count. Each system must
        // report it once, the text one first.
        Assert.Equal(["text BattleUIManage", "enum BattleUIManage"], heard.FindAll(line => line.EndsWith("BattleUIManage")));

        foreach (var name in Controls.Concat(UnionParts)) Part(name).SetActive(false);
        game.WaitForControls();
        TutorialBattleManage.HideHero([]);
        game.PressBack();
        // Back must not open the pause menu while its button is hidden, so the button for resuming
        // can't be tapped either.
        Assert.DoesNotContain(["SetBtn", "AutoBtn", "item0", "resumeBtn"], game.CanTap);
        Assert.False(game.Shows("三色セッション"));
    }

    private static void ShowTheBarsFromNear(Journey game)
    {
        Battle.pause = true;
        game.Wait(1.5);
        foreach (var name in new[] { "Hero_0", "Monster_0" })
        {
            var bar = Part($"HPCont/{name}/ShowCont/Energy_Full").Transform;
            var atRest = bar.ScreenRect.Centre;
            var hasArrived = false;

            CameraManage.GetInstance().CloseIn(Battle.GetUnit(name), () => hasArrived = true);
            game.WaitUntil(() => hasArrived, seconds: 0.6);
            // The bar has to follow its unit as the camera closes in. If it rested at a Y of 300,
            // it must now lie between 350 and 420.
            Assert.InRange(bar.ScreenRect.Centre.Y - atRest.Y, 50, 120);
            Assert.InRange(bar.ScreenRect.Centre.X, 430, 706);

            CameraManage.GetInstance().Back();
            game.Wait(0.6);
            Assert.InRange(Vector2.Distance(atRest, bar.ScreenRect.Centre), 0, 3);
        }
    }

    private static void PressASkillInThePause(Journey game)
    {
        Press($"{Cards} (1)");
        Hero.unitData.luck = 100;
        // Rebuilds the skills while the card is reserved. The reservation has to survive this, and
        // the next action must use the skill with index 1.
        Hero.InitSkill();
        game.Wait(0.1);
        Assert.True(Battle.pause && Part($"{Cards} (1)").Get<BattleSkillItem>()!.reserved.ActiveSelf);

        Battle.pause = false;
        Assert.Equal(1, NextActionOf(game, Hero).attackerUseSkill.skillData.skillIndex);
        game.Wait(0.1);
        Assert.True(Part($"{Cards} (1)").Get<BattleSkillItem>()!.cooling.ActiveSelf, "the card shows the rebuilt skill");
    }

    private static void PointAtUnits(Journey game)
    {
        HoldAtTheNextWave(game);
        game.WaitForControls();
        game.Wait(1.2);
        Assert.Equal(["Monster_1", "Monster_2", "Monster_3"], Battle.Queue!.monsterTroops.Select(enemy => enemy.unitUIName));
        // The last of the three enemies is the target before anything is tapped, so the later
        // change to Monster_2 can only come from the tap.
        Assert.Same(Battle.GetUnit("Monster_3"), HeroSelectedManage.GetInstance().Enemy);

        foreach (var name in new[] { "Hero_1", "Monster_2" })
        {
            // Each name is allowed just before its unit is tapped. The hero is tapped first, and
            // at the end the chosen enemy must be Monster_2.
            Battle.canSelectUnit.Add(name);
            game.TapUnit((BattleHero)Battle.GetUnit(name));
        }

        Assert.Same(Battle.GetUnit("Monster_2"), HeroSelectedManage.GetInstance().Enemy);
        Press($"{Cards} (1)");
        Battle.pause = false;
        // This skill goes to the unit's own side, so its only defender is a hero although an enemy
        // is selected.
        Assert.Equal([Hero], NextActionOf(game, Battle.GetUnit("Hero_1").mUnitLogic).defenders);
    }

    private static void HoldThroughTheBossEntrance(Journey game)
    {
        HoldAtTheNextWave(game);
        var actions = Battle.battleShow!.ActionCount;
        game.Wait(15);
        // The hold must last through the entrance: after 15 seconds the pause is still set and no
        // action has been added.
        Assert.Equal((true, actions), (Battle.pause, Battle.battleShow.ActionCount));
    }

    private static void TeachTheUnionSkill(Journey game)
    {
        foreach (var name in UnionParts) Part(name).SetActive(true);
        Battle.FriendUnion!.AddCombinationSkillValue(CombinationHeroLogic.FullBar);
        Battle.globleApAdd = false;
        Battle.pause = false;
        Hero.unitData.attack = 1000;
        // The skills are rebuilt after the attack is raised, so that they are made from the new
        // value.
        Hero.InitSkill();
        object? reported = null;
        On(EngineEventType.OnEnterCombinedSkillUse, e => reported = e.eventParams);

        game.Drag("item0", new Vector2(0, 107));

        // The event has to carry the very card that was pulled, not just any object.
        Assert.Same(Part(UnionCard).Get<BattleCombinedSkillItem>(), reported);
    }

    private static SceneObject Part(string path) => SceneConstant.UIContainer.Find($"BattleUI/AllCont/{path}")!;

    // Presses a card also while the fight is held, as the guide's own button over the card does.
    private static void Press(string path)
    {
        var wasPaused = Battle.pause;
        // Lifted only for the click and then put back to what it was, so a held fight stays held
        // and a running one keeps running.
        Battle.pause = false;
        Part(path).Get<Button>()!.Clicked.Invoke();
        Battle.pause = wasPaused;
    }

    private static void HoldAtTheNextWave(Journey game)
    {
        var isHeld = false;
        // Each call has its own flag. On the second hold, the first call's listener also hears the
        // wave but returns at once.
        On(EngineEventType.BattleTitleShowEnd, _ =>
        {
            // The listener stays, but only the next wave is held.
            if (isHeld) return;
            Battle.pause = true;
            isHeld = true;
        });
        game.WaitUntil(() => isHeld, seconds: 90);
    }

    /// <summary>
    /// The fight must not be held when this is called, or no attack comes and the wait runs out.
    /// Only the unit's first action after the call is kept; later ones don't replace it.
    /// </summary>
    private static BattleItem NextActionOf(Journey game, UnitLogic unit)
    {
        BattleItem? next = null;
        On(EngineEventType.OnExecuteAttack, e =>
        {
            var action = (BattleItem)e.eventParams!;
            if (action.attacker == unit) next ??= action;
        });
        game.WaitUntil(() => next is not null, seconds: 90);
        return next!;
    }

    /// <summary>
    /// Nothing here removes a listener, so each one has to bear being called for the rest of the
    /// battle.
    /// </summary>
    private static void On(string eventType, EngineEventManager.EventCallback listener) =>
        EngineEventManager.GetInstance().AddEventListener(eventType, listener);
}
