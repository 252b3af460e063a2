/*
 * Raises boxes and buttons and counts which presses reach their callbacks. Boxes raised while
 * another is open wait their turn, so a test can queue several and then answer them one by one.
 * Each callback leaves a trace, a letter or a count, which shows both the order of the answers and
 * any press that was taken once too often.
 */
namespace Yorunami.Play.Tests;

/// <summary>Message boxes and buttons, and which presses they take.</summary>
public sealed class QuestionJourneys
{
    [Fact]
    public void ABoxRaisedWhileTheWaitPanelIsUpStaysAmongTheViewsAndCanBeTapped() => Journey.Play(game =>
    {
        game.StartAsNewPlayer();
        var isAnswered = false;
        SceneConstant.waitPanle.Show();

        MessageBoxManage.ShowOneBtnPopup("届きました。", () => isAnswered = true);

        // The last child is drawn on top, so the box must be a view in the container and also its
        // foremost one.
        Assert.Same(SceneConstant.UIContainer.Children[^1], SceneConstant.UIContainer.Find("MessageBox"));
        game.Tap("MessageBox/enterBtn");
        Assert.True(isAnswered);
        // The wait panel was never hidden, so its background catches the pointer again once the
        // box is gone.
        Assert.Same(SceneConstant.waitPanle.bg, Input.GraphicAt(Screen.Size / 2));
    });

    [Fact]
    public void EnterAnswersOneQuestionButNeverADangerousOne() => Journey.Play(game =>
    {
        game.StartAsNewPlayer();
        var answers = "";
        new MessageBoxData { msg = "進みますか？", enterCallBack = () => answers += "a" }.Show();
        MessageBoxManage.ShowInputePopup("名前は？", (_, typed) => answers += typed.inputMsg);
        new MessageBoxData { msg = "進みますか？", enterCallBack = () => answers += "c" }.Show();
        new MessageBoxData
        {
            msg = "このユニットを売却しますか？\n売却したユニットは、もどせません。",
            enterLabel = "売却する",
            isDanger = true,
            hasHeadline = true,
            changes = [Change.Gaining(Money.Gold, 2000)],
            enterCallBack = () => answers += "!",
        }.Show();
        Assert.Equal(4, StoryEars.Playing(game, "08_Dialog"));

        PressEnter(game);
        game.Type("inputeField", "b");
        PressEnter(game);
        Assert.Equal("ab", answers);
        // The first of these two presses adds "c". The second meets the dangerous box and must add
        // nothing, so only the tap below brings the "!".
        PressEnter(game);
        PressEnter(game);
        Assert.Equal("abc", answers);
        game.Tap("MessageBox/enterBtn");
        Assert.Equal("abc!", answers);
    });

    [Fact]
    public void ADoubleTapNeitherAnswersAPopupTwiceNorTheNextQuestion() => Journey.Play(game =>
    {
        game.StartAsNewPlayer();
        var box = SimpleMessageBox.Say("できました。")!;
        var taps = 0;
        box.okBtn.Clicked.Add(() => taps++);

        game.Tap("okBtn", times: 2);

        Assert.Equal(1, taps);

        // The first click raises the second question, whose button comes up under the pointer. If
        // the second click counted there, taps would be 2.
        MessageBoxManage.ShowTwoButtonPopup("買いますか？", () => MessageBoxManage.ShowTwoButtonPopup("本当に？", () => taps++));
        game.DoubleClick("MessageBox/enterBtn");

        Assert.Equal((1, "本当に？"), (taps, MessageBoxManage.GetInstance().showData?.msg));
    });

    [Fact]
    public void ADisabledButtonTellsWhyButNotForTheTapThatDisabledIt() => Journey.Play(game =>
    {
        game.StartAsNewPlayer();
        var button = ResoucesManage.LoadPrefab<Button>("Kit/SubButton", SceneConstant.UIContainer)!;
        button.Owner.Name = "buy";
        // The button stays enabled here, but keeps the reason for the time when it is disabled.
        button.AllowIf(true, "売り切れです。");
        button.Clicked.Add(() => button.Interactable = false);

        // This tap runs the callback that disables the button, so it has had its effect and needs
        // no explanation.
        game.Tap("buy");
        Assert.Null(Toast.Current);

        game.TapAt(button.Transform.ScreenRect.Centre);
        game.TapAt(button.Transform.ScreenRect.Centre);
        // Two taps on the disabled button leave a single toast, not one on top of the other.
        Assert.Equal("売り切れです。", Assert.Single(SceneConstant.systemDlgCont.GetAllInTree<Toast>()).words.Value);
        game.WaitUntil(() => Toast.Current == null);
    });

    private static void PressEnter(Journey game)
    {
        // A box takes Enter only after it has been in sight for a while. The wait after the key
        // lets the next box come up.
        game.Wait(0.7);
        InputFeed.TapKey(Key.Enter);
        game.Wait(0.3);
    }
}
