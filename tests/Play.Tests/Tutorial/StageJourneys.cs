/*
 * Plays single stages of the tutorial on a new account, by tapping the very controls at which the
 * guide's finger has to point. Begin sets the stage on the server, Follow makes the taps in
 * between, and PressToSave makes the tap that ends a stage and reads the stored progress back from
 * the server. The order of the paths is thus itself a check, and where one journey plays several
 * stages, each starts from what the last one left.
 */
using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Play.Tests;

/// <summary>The stages of the main tutorial that start from home.</summary>
public sealed class StageJourneys
{
    private const string Menu = "MyPagePanel/Content/UnitMenuList/", Units = "MyPagePanel/Content/UnitBtn";

    private static DataManage Store => DataManage.GetInstance();

    [Fact]
    public void TeamEnhancementAndDiscFollowOneAnother() => Journey.Play(game =>
    {
        Begin(game, MType.makeTeam);
        const string team = "UnitTeamUI/", list = "/ScrollView/Viewport/Content/item_", train = "MyPagePanel/UnitComposeUI/";
        const string union = team + "UnitCombinedSkillList/Scroll View/Viewport/Content/UnitCombinedSkillItem";
        const string detail = "UnitAttributeUI/AlphaChangeCont/", deck = "UnitAttributeUI/Disk/AlphaChangePanel/";

        // The three list taps and the two union taps are counted again at the end: three units in
        // quest team 0 and two skills that are not null.
        Follow(game, Units, Menu + "UnitTeam", $"{team}UnitListAndHorizontal{list}0", $"{team}UnitListAndHorizontal{list}1",
            $"{team}UnitListAndHorizontal{list}2", union + 0, union + 1);
        PressToSave(game, MType.makeTeam, team + "BtnCont/CloseBtn");
        Follow(game, Units, Menu + "UnitStrengthen", $"{train}ListCont/UnitList{list}0", $"{train}ListCont/UnitList{list}3");
        PressToSave(game, MType.qiangHua, train + "PanelCont/EnterBtn");
        Follow(game, train + "PanelCont/CloseBtn", Units, Menu + "UnitylBtn", detail + "TableBtnCont/DiscBtn",
            detail + "Disc/EditBtn", deck + "EmquipedItemsArea/ImageDisk1",
            "UnitAttributeUI/Disk/PosChangePanel/ItemsList/ItemsMask/ItemsArea/DiskItem");
        PressToSave(game, MType.disc, deck + "ImageDiskInfoDown/ButtonEmquip");
        Follow(game, deck + "ButtonClose", detail + "CloseBtn");
        // The disc stage is stored by now, but its logic stays while the finger leads out of the
        // screen. The scenes are read only once it has gone.
        game.WaitUntil(() => Inst.curLogic is not TutorialDiscLogic);

        string[] scenes = ["02", "06", "07", "08", "09", "10", "11"];
        // Only the first seven scenes are compared, so a scene that starts later does no harm,
        // while a missing or swapped one fails.
        Assert.Equal(scenes.Select(number => $"0000_{number}_after"), game.ScenesSeen.Take(scenes.Length));
        var teams = UnitTeamManager.GetInstance();
        Assert.Equal(3, Store.unitList.Count(unit => teams.QuestTeamOf(unit.unitId) == 0));
        Assert.Equal(2, teams.unitTeamCombinedSkillList[0].Count(skill => skill is not null));
        Assert.True(Store.GetUserUnitData(DataManage.Player.mainUnitId)!.exp > 0);
        Assert.Single(Store.GetUnitDisc(DataManage.Player.mainUnitId));
    });

    [Fact]
    public void MissionAndGachaEndTheTutorial() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New, draft =>
        {
            // A start at the missions skips the training stage, so its merit is written by hand.
            // Without it there would be no reward to claim.
            draft.BeginAt((int)MType.mission);
            draft.Get<Server.Merits>().Reach(draft.Player, Server.Merit.UnitTrained, 1);
        });
        Follow(game, "MyPagePanel/Content/TaskBtn", "Mission/ButtonUsually", "Mission/ImageMask/Image/ItemArea/MissionItem");
        PressToSave(game, MType.mission, "MissionDialogue/Button");
        game.WaitForFinger();
        game.Wait(0.4);
        game.PressBack();
        Follow(game, "MyPagePanel/Content/GachaBtn", "GachaUI/CrystalCont/mask/content/nomalGacha/Button");
        Assert.Equal(LanguageManager.Get("gachaFree"), game.Find<DrawButton>()!.priceTxt.Value);
        var units = Store.unitList.Count;
        PressToSave(game, MType.gacha, "MessageBox/EnterBtn");
        game.WaitUntil(() => game.Find<GachaEffect>() is { CanSkip: true, IsBuildingUp: false });
        game.TapAt(Screen.Size / 2);
        Follow(game, "GachaResultsShowUI/CloseBtn", "GachaUI/CloseBtn");
        game.WaitUntil(() => !isTutorial);
        game.WaitForHome();

        Assert.Equal(
            ["0101_after_1", "0101_after_2", "0101_after_3", "0000_03_after", "0000_04_after", "0000_16_after"], game.ScenesSeen);
        Assert.Equal((units + 1, 1), (Store.unitList.Count, Store.missionData.ClaimedCount));
        Assert.Null(Inst.view);

        // The first day's greeting is still due, though this was the second login of the day.
        Assert.True(Store.isReceivekLoginBonus);
        Assert.True(game.Find<MyPage>()!.miniChat.Owner.IsActive);
        game.Tap("GachaBtn");
        Assert.Equal("150", game.WaitFor<DrawButton>().priceTxt.Value);
    });

    [Fact]
    public void ABrokenLineRightAfterTheMissionsRewardStillLeavesOneDraw() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New, draft =>
        {
            draft.BeginAt((int)MType.mission);
            draft.Get<Server.Merits>().Reach(draft.Player, Server.Merit.UnitTrained, 1);
        });
        Follow(game, "MyPagePanel/Content/TaskBtn", "Mission/ButtonUsually", "Mission/ImageMask/Image/ItemArea/MissionItem");
        var units = Store.unitList.Count;
        // The request that stores the stage gets lost, and then the line breaks as well. One unit
        // more at the end shows that the draw was neither dropped nor doubled.
        game.Line.Mishaps[ApiPaths.SET_TUTOTIAL_STEP_VALUE] = Mishap.Lost;
        game.TapFingerOn("MissionDialogue/Button");
        game.Wait(0.2);
        game.SleepWhileTheLineBreaks(60);
        game.FollowFingerUntil(() => !isTutorial);
        Assert.Equal(units + 1, Store.unitList.Count);
    });

    [Fact]
    public void TheFingerDoesNotPointAtTheButtonOfAMenuThatIsOpen() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        // Opens the menu by hand first. Follow then starts at the menu's entry and not at UnitBtn,
        // as the first journey does, so a finger on UnitBtn would fail.
        game.Tap("UnitBtn");
        game.Wait(1);
        Inst.DoTutorial(MType.qiangHua);
        Follow(game, Menu + "UnitStrengthen");
    });

    private static void Begin(Journey game, MType stage) => game.StartAs(Prepared.New, draft => draft.BeginAt((int)stage));

    // Taps these controls one after the other. The finger must point at each of them.
    private static void Follow(Journey game, params string[] paths)
    {
        foreach (var path in paths) game.TapFingerOn(path);
    }

    // Taps the control with which a stage ends. The server must then have stored that.
    private static void PressToSave(Journey game, MType stage, string path)
    {
        game.WaitForFinger();
        // Checked before the tap, since the tap itself moves the guide on.
        Assert.Equal(stage, Inst.curStep);
        game.TapFingerOn(path);
        game.Wait(0.3);
        // The stages are powers of two, so one bit tells of each. A stored 8 gives 8 & 4 = 0 for
        // stage 4 and passes, while a stored 4 gives 4 and fails.
        var stagesLeft = game.Server.Read(game.Account.PlayerId, player => player.State<Server.TutorialProgress>().Step);
        Assert.Equal(0, stagesLeft & (int)stage);
    }
}
