/*
 * Wins or loses a fight and then tries the buttons that lead on from its result: again, next, give
 * up, or a raid boss that was found. EnterDungeon starts the dungeon fights and hands out the
 * quest, which the tests then change, together with the chosen dungeon in Page, to bring about a
 * refusal or a last clear. Where a button leads is read from the state of Page or from the message
 * that appears.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>The buttons of a result's last panel that lead to the same fight again or to the next one.</summary>
public sealed class RematchJourneys
{
    private const string Finished = "bengguankayijinjieshuqidaixiacitiaozhan";

    private static MyPageManager Page => MyPageManager.GetInstance();

    [Fact]
    public void TheNextQuestsOwnCostIsCheckedAgainstTheCapThenStaminaThenCrystals() => Journey.Play(game =>
    {
        // Clears all before 5-10, so that winning 5-9 offers a next quest that is still new.
        game.StartAs(Prepared.MidGame, draft => draft.ClearUpTo(110509));
        game.StartQuest("5-9");
        game.WinToResult();
        var player = DataManage.Player;
        var cost = MasterDataManage.Require<MQuest>(110510).ap;
        // Without this difference the test couldn't tell which of the two costs was checked.
        Assert.True(cost > Page.selectQuest!.ap);

        // One point too few, on the server as well as in the client, since both have a say in the
        // refill.
        game.Arrange(draft => draft.Player.Stamina = new Energy(cost - 1, draft.Now));
        player.missionEn = cost - 1;
        // One crystal short of the 50 that suffice below. Only the client's count is changed.
        player.coin = 49;
        game.Tap("nextBtn");
        game.Answer("huifuapqueren");
        game.WaitForBox("shuijinbuzhushifougoumai");
        game.Tap("MessageBox/cancelBtn");

        player.coin = 50;
        game.Tap("nextBtn");
        game.Answer("huifuapqueren");
        game.WaitForText("行動力を回復しました");
        game.Tap("MessageBox/enterBtn");
        game.Tap("nextBtn", times: 3);
        game.WaitForControl("StartBattleBtn");
        // The client was set to 50 crystals, so 3200 can only be the server's count, taken over
        // with the refill.
        Assert.Equal((110510, true, 3200), (Page.selectQuest!.id, Page.nowQuestIsNew, player.coin));
    });

    [Fact]
    public void AQuestDearerThanTheCapIsRefusedThoughTheStaminaWouldDo() => Journey.Play(game =>
    {
        var quest = EnterDungeon(game, DungeonType.DungeonNormal);
        game.WinToResult();
        // The cost lies one above the cap while 999 points are at hand, so only the cap can be the
        // reason for the refusal.
        quest.mission_en = DataManage.Player.StaminaCap + 1;
        DataManage.Player.missionEn = 999;
        game.Tap("restartBtn");
        game.WaitForBox("xingdonglichaochushangxian");
    });

    [Fact]
    public void AWeekdaysStageIsNotFoughtAgainOnAnotherDay() => Journey.Play(game =>
    {
        EnterDungeon(game, DungeonType.DungeonNormal);
        game.WinToResult();
        Page.dungenonItemData!.daily_dungeon_open_day++;
        game.Tap("restartBtn");
        game.Answer(Finished);

        // With the day set to 0, the end time alone causes the second refusal. With both at 0 the
        // stage opens again.
        Page.dungenonItemData.daily_dungeon_open_day = 0;
        Page.dungenonItemData.event_end_time = 1;
        game.Tap("restartBtn");
        game.Answer(Finished);

        Page.dungenonItemData.event_end_time = 0;
        game.Tap("restartBtn");
        Assert.Equal((UIShowType.SpecialQuest, 1, false), (Page.uiShowType, Page.dungeonEntranceId, Page.nowQuestIsNew));
    });

    [Fact]
    public void AnEventThatIsLostAtTheFirstTryCanBeTriedAgain() => Journey.Play(game =>
    {
        EnterDungeon(game, DungeonType.DungeonEvent);
        BattleManage.GetInstance()!.LoseFinishBattle();
        game.FightToResult();
        // After a defeat the quest still counts as new, unlike the dungeon that was won in the
        // test above.
        game.Tap("restartBtn");
        Assert.Equal((UIShowType.UnitBeforeBattleTeam, true), (Page.uiShowType, Page.nowQuestIsNew));
    });

    [Fact]
    public void AnEventsLastClearCompletesIt() => Journey.Play(game =>
    {
        var quest = EnterDungeon(game, DungeonType.DungeonEvent);
        // One clear short of the week's limit, so that this victory is the last. It is set before
        // the win, because the result decides on it.
        game.Arrange(draft => draft.Player.State<FestivalClears>().ByQuest[quest.id] = Festival.ClearsAWeek - 1);
        Assert.True(game.WinToResult().panel_1.completeGo.IsActive);
        Assert.False(game.CanTap("restartBtn"));
        game.Tap("worldMapBtn");
        Assert.Equal((UIShowType.SpecialMap, 3), (Page.uiShowType, Page.dungeonEntranceId));
    });

    [Fact]
    public void ARaidThatIsLookedAtFromAResultLeavesItsQuestChosen() => Journey.Play(game =>
    {
        game.StartInGuild();
        game.FindRaidBoss(RaidNights.Zururu);
        game.Tap("win/btn2");
        game.WaitForControl("StartBattleBtn");
        Assert.Equal(QuestType.Raid, Page.questType);
        game.PressBack();
        // Waits until the first step back has closed the view, or the second might be spent on the
        // same one.
        game.WaitUntil(() => game.Find<StandbyUI>() == null);
        game.PressBack();
        game.Tap("nextBtn");
        game.WaitForControl("StartBattleBtn");
        // The raid had changed the quest type in Page, and yet the button must still lead on from
        // the quest that was won.
        Assert.Equal(110102, Page.selectQuest?.id);
    });

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AChallengeShowsItsDropsOnlyAtItsEnd(bool isLast) => Journey.Play(game =>
    {
        var quest = EnterDungeon(game, DungeonType.DungeonNormal);
        // Turned into a challenge only after the fight has begun, so the result alone treats it as
        // one. A next quest of 0 marks the last stage.
        Page.dungenonItemData!.m_dungeon_entrance_id = (int)DungeonType.DungeonChallenge;
        if (isLast) quest.next_m_quest_id = 0;
        var panel = game.WinToResult();
        Assert.Equal((isLast, isLast), (panel.panel_4.rewardItemNum > 0, panel.panel_1.completeGo.IsActive));
        Assert.Equal(!isLast, game.CanTap("giveupBtn"));
    });

    /// <summary>
    /// Starts the first quest of the first dungeon of this type, as a new one, and returns when the
    /// fight can be controlled. Changes to the returned quest are meant to reach the running game.
    /// </summary>
    private static DungeonQuest EnterDungeon(Journey game, DungeonType type)
    {
        game.StartAs(Prepared.MidGame);
        SceneConstant.UIContainer.Add<GetSpecialMapDungeonAPI>().GetSpecialMapDungeons();
        // The map data comes by a request, so it isn't there right after the call.
        game.WaitUntil(() => SpecialMapManager.GetInstance().specialMapData != null);
        var map = SpecialMapManager.GetInstance().specialMapData!;
        var dungeon = map.leftList.Concat(map.bottomList).First(each => each.dungeonType == type);
        Page.Chosen = new ChosenDungeonQuest(dungeon.dungeonQuest[0], dungeon, IsNew: true);
        StandbyUI.OpenForChosenQuest();
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        return dungeon.dungeonQuest[0];
    }
}
