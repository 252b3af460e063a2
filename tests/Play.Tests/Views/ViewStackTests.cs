/*
 * Checks how views cover each other, how message boxes wait in line, and what the loading screen
 * shows between scenes. Open views lie on the stack of ViewController, while child panels lie on
 * the childViewStack of the view that holds them. The tests act through the game, wait in seconds
 * for fades to pass, and then read the objects directly. Some variables keep an object across a
 * change, because comparing it with null afterwards tells whether it was destroyed.
 */
namespace Yorunami.Play.Tests;

/// <summary>The stack of open views, the message boxes above it, and the loading screens between scenes.</summary>
public sealed class ViewStackTests
{
    // The seconds in which the overlay of a page change fades in and out again.
    private const double PageChange = 2.2;

    [Fact]
    public void ViewsCoverAndUncoverEachOtherInAnyOrderOfClosing() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.Wait(PageChange);
        var home = game.Find<MyPage>()!;

        // A page waits for the overlay, hides what it covers, and gets the back key through its child panel.
        var page = Sheet.Make(hidesParent: true);
        page.Open();
        Assert.False(page.Owner.IsActive);
        game.Wait(PageChange);
        var panel = Sheet.Make(hidesParent: true, isChild: true);
        panel.Open();
        game.Wait(PageChange);
        // The panel hides its parent too, yet the page must stay active, since the panel sits
        // inside it and would vanish with it.
        Assert.Equal((false, true, page.Owner), (home.Owner.IsActive, page.Owner.IsActive, panel.Owner.Parent));

        // Nothing comes back when the only panel closes, and still the overlay must go.
        game.PressBack();
        game.Wait(PageChange);
        Assert.Equal((true, true, false), (panel == null, page.Owner.IsActive, SceneConstant.changePageLoading.Owner.IsActive));

        // A view that opened another before closing takes itself off the stack, not the new one.
        var successor = Sheet.Make(hidesParent: false);
        successor.Open();
        page.Close();
        game.Wait(PageChange);
        Assert.Same(successor, ViewController.GetInstance().Peek());
        Assert.True(home.Owner.IsActive);

        // A panel left open goes with its parent and leaves the panels of other views alone.
        var leftover = Sheet.Make(hidesParent: false, isChild: true);
        leftover.Open();
        successor.Close();
        var homePanel = Sheet.Make(hidesParent: false, isChild: true);
        homePanel.Open();
        // Six seconds are more than the five for which a closed object may be kept, so late
        // removals have their chance to do damage as well.
        game.Wait(6);
        Assert.Equal([homePanel], home.childViewStack.TopDown());

        // A question that comes while a panel is on its way stands above it.
        MessageBoxManage.Tell("guildkaifangle");
        // The panel opens after the question but joins the stack of the home page, so the question
        // can still be answered below.
        var late = Sheet.Make(hidesParent: false, isChild: true);
        late.Open();
        Assert.Equal([late, homePanel], home.childViewStack.TopDown());
        game.Answer("guildkaifangle");

        // Clearing leaves no view to peek at, and still the home page must stay active.
        ViewStackController.GetInstance().FetchClear();
        Assert.Equal((null, true), (ViewController.GetInstance().Peek(), home.Owner.IsActive));
    });

    /// <summary>
    /// The second call gets null because the template's one object is still up. Four seconds after
    /// its closing the same object is used again, and six seconds after the next closing it is
    /// gone.
    /// </summary>
    [Fact]
    public void ATemplateHasOneObjectWhichIsKeptForFiveSeconds() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var first = SimpleMessageBox.Say("一");
        Assert.Null(SimpleMessageBox.Say("二"));
        game.Tap("okBtn");
        game.Wait(4);
        Assert.Same(first, SimpleMessageBox.Say("三"));
        game.Tap("okBtn");
        game.Wait(6);
        // Assert.Null would look at the reference, which is still set. The object's own comparison
        // counts a destroyed object as null.
        Assert.True(first == null);
    });

    [Fact]
    public void TemplatesOfTheSameNameInTwoFoldersMakeTwoViews() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var views = InstantiateController.GetInstance();
        // Both paths end in "Shelf", so a lookup by that name alone would give one view and a
        // count of 1. The query runs only when it is counted, so counting it twice would ask for
        // the views twice.
        var shelves = new[] { "Game/Battle/UIPrefab/Results/Shelf", "Game/Shop/prefab/Parts/Shelf" }
            .Select(path => views.InstantiateStackView<Sheet>(path));
        Assert.Equal(2, shelves.OfType<Sheet>().Distinct().Count());
    });

    [Fact]
    public void BoxesQueueAndOutliveASceneChange() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var answers = new List<string>();
        new MessageBoxData { type = MessageBoxType.Unknown, msg = "待ち" }.Show();
        MessageBoxManage.ShowTwoButtonPopup("一", () => answers.Add("yes"), cancel: () => answers.Add("no"));
        MessageBoxManage.ShowInputePopup("二", (_, input) => answers.Add(input.inputMsg));
        // Being an error gives this box no precedence: it was queued last and must come up last.
        new MessageBoxData { isError = true, type = MessageBoxType.SingleButton, msg = "三" }.Show();

        game.WaitForText("一");
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE);
        // The screen has to be seen first, or the wait for its absence would be over before it
        // came.
        game.WaitFor<ChangeSceneLoading>();
        game.WaitUntil(() => game.Find<ChangeSceneLoading>() == null);
        game.Tap("cancelBtn");
        game.Type("inputeField", "ねこ");
        game.Tap("enterBtn");
        game.WaitForText("三");
        game.Wait(0.3);
        game.PressBack();

        Assert.Equal(["no", "ねこ"], answers);
        Assert.Null(game.Find<MessageBox>());
    });

    [Fact]
    public void ABoxCanBeTakenBackWhetherItIsUpOrStillWaits() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var shown = new MessageBoxData { type = MessageBoxType.Unknown, msg = "一" };
        var waiting = new MessageBoxData { msg = "二" };
        shown.Show();
        waiting.Show();
        MessageBoxManage.ShowOneBtnPopup("三");

        // The box taken back here is not on the screen yet. The one that is must stay, and "三"
        // must come next instead of "二".
        waiting.Close();
        game.Wait(0.5);
        Assert.True(game.Shows("一"));
        shown.Close();
        game.WaitForText("三");
        // A second Close on a box that is already gone must not take down its successor, which the
        // tap below still needs.
        shown.Close();
        game.Tap("enterBtn");
        game.Wait(0.5);
        Assert.Null(game.Find<MessageBox>());
    });

    [Fact]
    public void APageThatWaitsForTheOverlayDoesNotComeOnceItWasClosedOrCleared() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.Wait(PageChange);
        var home = game.Find<MyPage>()!;
        var page = InstantiateController.GetInstance().InstantiateStackView<Sheet>("Kit/Paper")!;
        page.HidesParent = true;

        page.Open();
        page.Close();
        game.Wait(PageChange);
        Assert.Equal((true, false), (home.Owner.IsActive, page.Owner.IsActive));

        // The clearing comes while the page still waits for the overlay, so there is no page to
        // uncover and the overlay must go away all the same.
        page = InstantiateController.Open<Sheet>("Kit/Paper")!;
        ViewController.GetInstance().Clear();
        game.Wait(PageChange);
        Assert.Equal((null, false), (ViewController.GetInstance().Peek(), SceneConstant.changePageLoading.Owner.IsActive));
    });

    [Fact]
    public void TheLoadingScreenFadesInOverTheOldSceneAndOutOverTheNew() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var home = game.Find<MyPage>();
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE);
        var screen = game.WaitFor<ChangeSceneLoading>();

        // Catches the fade between 0.5 and 1, where the old scene must still stand behind the
        // screen.
        game.WaitUntil(() => screen.group.Alpha > 0.5f);
        Assert.True(screen.group.Alpha < 1 && home != null && home.Owner.IsActive);

        // Full cover comes before the fade out. By the time the screen is half clear, the old page
        // is destroyed and another one has taken its place.
        game.WaitUntil(() => screen.CoversAll);
        game.WaitUntil(() => screen.group.Alpha < 0.5f);
        Assert.True(screen.Owner.IsActive && home == null && game.Find<MyPage>() != null);

        // A change that begins now keeps the screen, and starts its bar anew.
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE, isExternalProgress: true);
        game.Wait(1);
        // Nobody reports progress for this change, so after a second the bar still stands at 0 and
        // the screen still covers all.
        Assert.True(screen is { CoversAll: true, progressBar.ShownPercent: 0 });
        screen.ShowShortLoading();
        Assert.True(screen.circleBar.IsActive);
    });

    [Fact]
    public void TheLoadingScreenFadesOutThePictureThatItShowedBefore() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        // Two rows with different pictures give the screen something to change to. The load below
        // waits for progress from outside, so the screen stays up meanwhile.
        MasterDataManage.AddMasterDAta<MTipsBg>(
            "id,name,type,duration_time,image_resource_name\n1,a,1,2,Icon_tips_001\n2,b,1,2,Icon_tips_002\n");
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_STORY, isExternalProgress: true);
        var screen = game.WaitFor<ChangeSceneLoading>();
        var first = screen.bg.Sprite;

        game.WaitUntil(() => !ReferenceEquals(screen.bg.Sprite, first), seconds: 200);
        game.Wait(0.5);

        // Half a second into the change the fading picture must still have its texture. If that
        // were released at the moment of the change, the fade would have nothing to show.
        Assert.True(screen.bgInterim.Owner.IsActive && screen.bgInterim.Sprite is { } fading && fading.Texture != null);
    });

    [Fact]
    public void TheLoadingScreenKeepsItsPictureAndItsTipForTheNextStepOfTheSameOccasion() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_STORY, isExternalProgress: true);
        var screen = game.WaitFor<ChangeSceneLoading>();
        game.Wait(0.5);
        var shown = (screen.bg.m_spriteName, screen.tipText.Value);

        // A newly chosen picture and tip could match the old ones by luck, so the step is repeated
        // ten times.
        for (var step = 0; step < 10; step++)
        {
            SceneConstant.routineHost.StartRoutine(screen.StartLoading(EMTipsType.GAME_STORY, isSceneChange: false));
            game.Wait(0.1);
            Assert.Equal(shown, (screen.bg.m_spriteName, screen.tipText.Value));
        }
    });

    [Fact]
    public void TheCountOfFilesStaysWhileTheSceneBehindItLoads() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var scenes = SceneConstant.sceneController;
        scenes.Load(SceneEnum.Main, EMTipsType.GAME_UPDATE_DOWNLOAD, isExternalProgress: true);
        var screen = game.WaitFor<ChangeSceneLoading>();

        // The second report moves the progress from 97 to 98 with an empty text, which must not
        // wipe out the count.
        scenes.ChangeSceneProgress(97, "49/49");
        scenes.ChangeSceneProgress(98, "");

        Assert.EndsWith("49/49", screen.progressBar.downLoadProgressText.Value);
    });

    [Fact]
    public void ABoxThatComesDuringAWaitCanBeAnswered() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        SceneConstant.waitPanle.Show();
        // Hiding the panel is the box's own callback, so an inactive panel proves that the tap got
        // through to the box.
        MessageBoxManage.ShowOneBtnPopup("一", SceneConstant.waitPanle.Hide);
        game.Tap("enterBtn");
        Assert.False(SceneConstant.waitPanle.Owner.IsActive);
    });
}
