namespace Yorunami.Play.Tests;

public sealed class WayOutJourneys
{
    [Fact]
    public void APlayerShortOfStaminaRefillsItForCrystals() => Journey.Play(game =>
    {
        game.StartAsNewPlayer();
        var player = DataManage.Player;
        var (cap, crystals) = (player.StaminaCap, player.coin);
        Assert.All(DataManage.GetInstance().unitList, unit => Assert.NotEmpty(unit.skills));
        StartTheFirstQuest();
        game.WaitUntil(() => player.missionEn < cap);

        Assert.False(ValidateManager.CheckQuestAp(cap));
        game.WaitForBox("huifuapqueren");
        game.Shot("offers/stamina");
        game.Tap("MessageBox/enterBtn");
        game.WaitForText($"{cap}/{cap}");
        game.Wait(0.5);
        game.Shot("offers/stamina-refilled");

        Assert.Equal(crystals - DataManage.Parameters.fillMissionEnCost, player.coin);
        Assert.True(ValidateManager.CheckQuestAp(cap));
    });

    [Fact]
    public void AFullUnitBoxLeadsToThePurchaseOrToTheCrystalShop() => Journey.Play(game =>
    {
        game.StartAsNewPlayer();
        var player = DataManage.Player;
        (player._unitGridNum, player.coin) = (5, 0);

        Assert.False(ValidateManager.ShopBuyUnitCheck());
        game.Answer("goumaiunitshuliangshangxianshifoukuozhan");
        game.Answer("shuijinbuzhushifougoumai", "cancelBtn");

        player.coin = 9999;
        Assert.False(ValidateManager.ShopBuyUnitCheck());
        game.Answer("goumaiunitshuliangshangxianshifoukuozhan");
        var confirm = SceneConstant.UIContainer.Get<ShopBuyAPI>()!.DelegateCallBack!;
        game.Answer("shopBuyFailed");

        player._unitGridNum = 10;
        confirm();
        game.WaitForBox("unitshuliangkuozhanchenggong");
        game.Shot("offers/unit-box-grown");
        Assert.True(game.Shows("5　　　10"));
        Assert.NotNull(game.WaitFor<MessageBox>().GetImg().Sprite);
    });

    private static void StartTheFirstQuest()
    {
        MyPageManager.GetInstance().selectQuest = MasterDataManage.All<MQuest>().First();
        UnitBeforeBattleTeamManager.GetInstance().nowTeamUnitList = DataManage.GetInstance().unitList[..1];
        SceneConstant.UIContainer.Add<StartBattleApi>().Request(difficulty: 0);
    }
}
