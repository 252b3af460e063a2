/*
 * Checks that a player who lacks something is asked whether to get it, and that agreeing leads to
 * the purchase or to the right screen. Most journeys create the lack in the account or the
 * client's data and call a check of ValidateManager, which gives its answer at once and opens the
 * question. They then answer as the player would and look at the price, the new amount or the
 * screen that opened. The journey about the plus presses the button itself, with no lack involved.
 */
namespace Yorunami.Play.Tests;

/// <summary>A player who lacks stamina, tickets, room or a team for something is offered the way to it.</summary>
public sealed class WayOutJourneys
{
    [Fact]
    public void APlayerShortOfStaminaRefillsItForCrystals() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var player = DataManage.Player;
        var cap = player.StaminaCap;
        var crystals = player.coin;
        Assert.All(DataManage.GetInstance().unitList, unit => Assert.NotEmpty(unit.skills));
        // A battle costs stamina, so afterwards it lies below the cap.
        StartTheFirstQuest();
        game.WaitUntil(() => player.missionEn < cap);

        // Asks for the whole cap, so that a single missing point is enough for the check to fail.
        Assert.False(ValidateManager.CheckQuestAp(cap));
        game.WaitForBox("huifuapqueren");
        game.Tap("MessageBox/enterBtn");
        game.WaitForText($"{cap}/{cap}");
        game.Wait(0.5);

        Assert.Equal(crystals - DataManage.Parameters.fillMissionEnCost, player.coin);
        Assert.True(ValidateManager.CheckQuestAp(cap));
    });

    [Theory]
    [InlineData("map")]
    [InlineData("quest-prepare")]
    public void ThePlusBesideTheStaminaFillsItUpAndSpeaksOfNoLack(string stop) => Journey.Play(game =>
    {
        // 34 lies below the cap, so there is something to fill up.
        game.StartAt(stop, plan => plan.Arranged(draft => draft.Player.Stamina = new(34, draft.Now)));
        var player = DataManage.Player;
        var plus = game.All<MoneyChip>().First(chip => chip.kind == Money.Stamina).Owner.Find("plus")!.Get<Button>()!;
        game.Tap(plus);
        // This is the plain question about refilling, not huifuapqueren, which speaks of a lack.
        game.Answer("standbyRefill");
        game.WaitUntil(() => player.missionEn == player.StaminaCap);
        // On the map a message stays open after the refill and has to be closed before the plus
        // can be pressed again.
        if (stop == "map") game.Tap("MessageBox/enterBtn");
        // With full stamina the same button must give a notice instead of selling more.
        game.Tap(plus);
        game.WaitForText(LanguageManager.Get("standbyStaminaFull"));
    });

    [Fact]
    public void AFullUnitBoxLeadsToThePurchaseOrToTheCrystalShop() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var player = DataManage.Player;
        var crystals = player.coin;
        // Room and crystals are taken away on the client alone, so the account can still pay once
        // the client's count is put back.
        player._unitGridNum = 5;
        player.coin = 0;

        Assert.False(ValidateManager.ShopBuyUnitCheck());
        game.Answer("goumaiunitshuliangshangxianshifoukuozhan");
        // Declining ends the matter here. The same check is then made again, and agreeing leads to
        // the crystal shop.
        game.Answer("shuijinbuzhushifougoumai", "cancelBtn");

        Assert.False(ValidateManager.ShopBuyUnitCheck());
        game.Answer("goumaiunitshuliangshangxianshifoukuozhan");
        game.Answer("shuijinbuzhushifougoumai");
        game.Tap("CommonShopUI/btnClose");

        player.coin = crystals;
        Assert.False(ValidateManager.ShopBuyUnitCheck());
        // The check has already opened its question with the small box. The size is put back
        // before the answer, so that the message can show the step from 100 to 105.
        player._unitGridNum = 100;
        game.Answer("goumaiunitshuliangshangxianshifoukuozhan");
        game.WaitForBox("unitshuliangkuozhanchenggong");

        Assert.True(game.Shows("100　　　105"));
        Assert.NotNull(game.WaitFor<MessageBox>().GetImg().Sprite);
        Assert.Equal(crystals - 50, player.coin);
    });

    [Fact]
    public void ArenaEnergyIsBoughtAfterTwoQuestions() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, draft => draft.Player.ArenaEnergy = new(0, draft.Now));
        var player = DataManage.Player;
        var crystals = player.coin;
        var announced = false;
        // The event tells that the energy has arrived. Without waiting for it, the second check
        // could come before the purchase is done.
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.ARENA_REFRESH_ENERGY_EVENT, _ => announced = true);

        Assert.False(ValidateManager.CheckArenaEnergy());
        game.Answer("zhandounengliangbuzhushifougoumai");
        game.Answer("quedingyaoshiyongxgeshuijinlaihuifunengliangma");
        game.WaitUntil(() => announced);

        Assert.True(ValidateManager.CheckArenaEnergy());
        Assert.Equal(crystals - 50, player.coin);
    });

    [Fact]
    public void AFullDiscBoxLeadsToTheDiscsOfTheMainUnit() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        // The limit is lowered to the number of discs owned, so there is no room for two more.
        DataManage.Parameters.discGridBaseNum = DataManage.GetInstance().discList.Count;

        // Here true means that the box is full, the other way round from the checks that return
        // false when something is lacking.
        Assert.True(ValidateManager.DiscIsFullCheck(2));
        game.Answer("discchaoguokechiyoushangxian");

        game.WaitFor<UnitAttributeUI>();
        game.WaitForText(DataManage.GetInstance().GetUserUnitData(DataManage.Player.mainUnitId)!.name);
        Assert.True(game.Find<UnitAttributeUI>()!.descTabPanel.ActiveSelf);
    });

    [Fact]
    public void APlayerWithoutAnArenaTeamIsLedToMakeOne() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        // Emptied on the client, where the check looks for a team.
        UnitTeamManager.GetInstance().unitArenaTeamList = [];

        Assert.False(ValidateManager.CheckArenaHasTeam());
        game.Answer("meiyoubianduishifouyaosheding");

        game.WaitFor<ArenaTeamUI>();
    });

    private static void StartTheFirstQuest()
    {
        var quest = ChosenStoryQuest.Of(MasterDataManage.All<MQuest>().First());
        // The quest is also noted as the chosen one, as the battle is asked for directly and no
        // screen has done so.
        MyPageManager.GetInstance().Chosen = quest;
        // Goes in with the first unit alone, which is enough to have the stamina charged.
        quest.AskForBattle(SceneConstant.networkController, new BattleTeam(DataManage.GetInstance().unitList[..1], []));
    }
}
