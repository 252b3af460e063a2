/*
 * Interrupts views in the middle of opening and closing and checks where they end up. The first
 * test plays the step strings of Lives on a view that lies over a floor view, then compares the
 * state it finds with the one the steps call for. The others follow an opening, the message boxes,
 * and a page that opens under a box. Each test plays in a game of its own, which StartAs must set
 * going before views are made. Make only builds a view, so its callers open it themselves.
 */
namespace Yorunami.Play.Tests;

/// <summary>Views that are told to open, close or go while they are still busy with an earlier change.</summary>
public sealed class ViewLifeTests
{
    // The seconds in which the overlay of a page change fades in and out again.
    private const double PageChange = 2.2;

    // What is done to the view, and whether it is up in the end. A number is a wait in seconds.
    private static readonly (string Steps, bool IsUp)[] Lives =
    [
        ("open", true),
        ("open close", false),
        ("open 0.05 close", false),
        ("open close open", true),
        ("open 3 close open", true),
        ("open 3 close 0.05 open", true),
        ("open 3 close 0.05 open 0.05 close", false),
        ("open 0.05 clear", false),
        ("open 3 close 0.05 clear", false),
        ("open clear open", true),
        ("open 3 close 3 open 6", true),
        ("open 3 close 0.05 make open", true),
        ("open 3 close 0.05 make open 0.05 close", false),
        ("open 3 close 3 make open 6", true),
        ("open 3 clear 3 make open 6", true),
        ("open 0.05 destroy", false),
        ("open 3 close 3 destroy make open", true),
    ];

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhateverInterruptsAViewItEndsUpWhereItWasSentLast(bool isPage) => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.Wait(PageChange);
        // Mismatches are gathered and asserted once after the loop, so that one bad life does not
        // hide the rest.
        var wrong = new List<string>();
        foreach (var (steps, isUp) in Lives)
        {
            var floor = Sheet.Make(hidesParent: false);
            floor.Open();
            var view = Make(isPage);
            foreach (var step in steps.Split(' '))
            {
                // A "make" replaces the variable, so later steps and the final check follow the
                // view it returned. Words that no branch names end in Destroy, so a new kind of
                // step needs a branch above that.
                if (double.TryParse(step, out var seconds)) game.Wait(seconds);
                else if (step == "make") view = Make(isPage);
                else if (step == "open") view.Open();
                else if (step == "close") view.Close();
                else if (step == "clear") ViewController.GetInstance().Clear();
                else view.Owner.Destroy();
            }
            game.Wait(PageChange);

            // The floor below the view stays, unless it was cleared away too or a page hides it.
            var isFloorUp = !steps.Contains("clear") && !(isUp && isPage);
            // For "open 3 close 3 open 6" the view must be up, with the floor hidden if it is a
            // page. The six seconds outlast the five for which a closed view is kept, so a removal
            // left over from the closing would show here.
            var expected = (IsActive: isUp, IsOpen: isUp, IsOnTop: isUp, IsFloorUp: isFloorUp, IsOverlayUp: false);
            var found = (
                IsActive: view != null && view.Owner.IsActive,
                IsOpen: view is { IsClosed: false },
                IsOnTop: ViewController.GetInstance().Peek() == view,
                IsFloorUp: floor.Owner.IsActive,
                IsOverlayUp: SceneConstant.changePageLoading.Owner.IsActive);
            if (found != expected) wrong.Add($"{steps}: {found} instead of {expected}");
            // The lives share one game, so both views go before the next life begins.
            if (view != null) view.Owner.Destroy();
            floor.Owner.Destroy();
            game.Wait(PageChange);
        }
        Assert.Empty(wrong);
    });

    [Fact]
    public void AnOpeningEndsWithItsCloseThoughTheSameViewIsOpenAgain() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var view = Make(isPage: false);
        // Held in a variable because the view has a different opening once it is opened again.
        var first = view.Opening;
        view.Open();
        game.Wait(0.05);
        Assert.False(first.IsOver);

        view.Close();
        Assert.True(first.IsOver);
        game.Wait(1);
        // Closed after 0.05 seconds, the view must not count an arrival, even a second later.
        Assert.Equal(0, view.Arrivals);

        Assert.Same(view, Make(isPage: false));
        view.Open();
        Assert.Equal((true, false), (first.IsOver, view.Opening.IsOver));
    });

    [Fact]
    public void AQuestionOutlivesTheClearingOfAllViewsAndABusyBoxEndsWithThem() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var answers = 0;
        new MessageBoxData { type = MessageBoxType.Unknown, msg = "待ち" }.Show();
        MessageBoxManage.ShowOneBtnPopup("一", () => answers++);
        // This clearing ends the busy box and lets the question come up. The second one meets the
        // question on the screen and must leave it there to be answered.
        ViewController.GetInstance().Clear();
        game.WaitForText("一");
        ViewController.GetInstance().Clear();
        game.Tap("enterBtn");
        Assert.Equal((1, null), (answers, MessageBoxManage.GetInstance().showData));
    });

    [Fact]
    public void APageThatOpensBeneathAQuestionHidesWhatLiesBeneathItself() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.Wait(PageChange);
        var home = game.Find<MyPage>()!;
        MessageBoxManage.ShowOneBtnPopup("一");
        var page = Make(isPage: true);
        page.Open();
        game.Wait(PageChange);
        Assert.Equal((false, true), (home.Owner.IsActive, page.Owner.IsActive));

        game.Tap("enterBtn");
        game.Wait(1);
        game.PressBack();
        game.Wait(PageChange);
        Assert.Equal((true, false), (home.Owner.IsActive, page.Owner.IsActive));
    });

    private static Sheet Make(bool isPage)
    {
        // The object kept for the template can come back from here, so both settings are written
        // anew on each call.
        var view = InstantiateController.GetInstance().InstantiateStackView<Sheet>(Sheet.Template)!;
        view.HidesParent = isPage;
        view.Moves = !isPage;
        return view;
    }
}
