/*
 * Tests how presses, drags, hovering and the wheel reach the objects on a canvas, and when a
 * button believes that a press was meant for it. Tests build boxes, move the pointer relative to
 * the middle of the screen, and have handlers write into the Diary, which Saw compares with what
 * is expected since the last Saw. Many tests of buttons bring up a second one where the first was
 * clicked, then vary time and movement before the next press. The time limits aren't named here;
 * pairs of cases enclose them.
 */
namespace Yorunami.Engine.Tests;

public class PointerTests : CanvasTest
{
    [Fact]
    public void ATapWithinOneFrameIsSpreadOverTwo()
    {
        Listen(Box("a"));
        // Press and release arrive before a single frame has run. Spreading them lets code that
        // looks at Input.Touch once a frame see both Began and Ended.
        InputFeed.Tap(Middle);
        Host.Step();
        Assert.Equal((TouchPhase.Began, true), (Input.Touch?.Phase, Input.Touch?.BeganOnUi));
        Saw("a down");
        Host.Step();
        Assert.Equal(TouchPhase.Ended, Input.Touch?.Phase);
        Saw("a up", "a click");
        Host.Step();
        Assert.Null(Input.Touch);
    }

    /// <summary>
    /// A drag starts somewhere between 9 and 12 units, and only if the object or an ancestor
    /// handles drags. The cell then gets its up before the list's begin, and no click. Without such
    /// a handler, 12 units still make a click.
    /// </summary>
    [Theory]
    [InlineData(true, 12, "cell down,cell up,begin,end")]
    [InlineData(true, 9, "cell down,cell up,cell click")]
    [InlineData(false, 12, "cell down,cell up,cell click")]
    public void ADragThatAnotherObjectTakesEndsThePress(bool listDrags, float way, string expected)
    {
        var list = Box("list", 300, 300);
        if (listDrags) list.Add<Dragged>().Diary = Diary;
        Listen(Box("cell", parent: list));
        Press();
        MoveTo(way, 0);
        Release();
        Saw(expected.Split(','));
    }

    [Fact]
    public void WhatComesUpOverADragEndsItWhereItBegan()
    {
        var list = Box("list", 300, 300);
        var drag = list.Add<Dragged>();
        drag.Diary = Diary;
        Press();
        MoveTo(40, 0);
        // The cover takes the place under the pointer in the middle of the drag.
        Box("cover", 900, 900);
        MoveTo(80, 0);
        MoveTo(120, 0);
        Release();
        Saw("begin", "end");
        // The hand has moved 120, but the end is reported at the place of the press, so that
        // whoever drags takes the movement back.
        Assert.Equal(0, drag.Way);
    }

    /// <param name="next">What happens to the button at the first click, and of what kind the button is.</param>
    /// <param name="pause">The seconds between the two clicks.</param>
    /// <param name="way">How far the pointer moves away and back between the two clicks.</param>
    [Theory]
    [InlineData("stays", 0.1, 0, true)]
    [InlineData("stays and flips back", 0.45, 0, false)]
    [InlineData("stays and flips back", 0.55, 0, true)]
    [InlineData("stays, grave", 1, 0, false)]
    [InlineData("stays, grave", 1.3, 0, true)]
    [InlineData("stays, grave", 0.3, 40, true)]
    [InlineData("comes up", 0.3, 0, false)]
    [InlineData("comes up", 0.6, 0, true)]
    [InlineData("comes up", 0.3, 40, true)]
    [InlineData("comes up, grave", 1, 0, false)]
    [InlineData("comes up, grave", 1.4, 0, true)]
    [InlineData("comes up, grave", 0.3, 40, true)]
    [InlineData("comes up, needs reading", 1, 0, false)]
    [InlineData("stays, needs reading", 0.1, 0, true)]
    [InlineData("says something else", 0.3, 0, false)]
    [InlineData("says something else", 0.6, 0, true)]
    [InlineData("says something else and steps on", 0.1, 0, true)]
    [InlineData("says something else, steps on and flips back", 0.45, 0, false)]
    [InlineData("says something else, steps on and flips back", 0.55, 0, true)]
    [InlineData("says something else, steps on and flips back", 0.1, 40, true)]
    [InlineData("is about somebody else", 0.3, 0, false)]
    public void APressCountsWhenWhatItMeetsHasBeenInSight(string next, double pause, float way, bool counts)
    {
        var first = Button("first");
        var words = new SceneObject("words", first.Owner).Add<Text>();
        // This first click is heard in each case, as nothing has changed before it. Only the
        // second one is in question.
        Tap();
        // The new button lies exactly over the first, so a hasty second click would hit it.
        if (next.StartsWith("comes up")) Button("next");
        if (next.StartsWith("says")) words.Value = "else";
        if (next.StartsWith("is about")) Subject.Set(Root, "else");
        // What is merely unchanged takes a press at once. New or changed things need between 0.3
        // and 0.6 seconds, a possible double click between 0.45 and 0.55, and grave buttons more
        // than 1. Needing reading delays only a button that has come up.
        Host.StepFrames((int)(pause / HeadlessHost.FrameLength));
        // Going away and coming back shows intent, so it replaces the waiting even for a grave
        // button.
        if (way > 0) MoveTo(way, 0);
        MoveTo(0, 0);
        Tap();
        // A press that doesn't count is lost: it doesn't fall through to the button beneath
        // either.
        if (!counts) Saw("first");
        else if (next.StartsWith("comes up")) Saw("first", "next");
        else Saw("first", "first");

        // Reads the kind of button from the words of the case, for the first button as well as the
        // next. "comes up, grave" thus makes two grave buttons.
        Button Button(string name)
        {
            var button = Box(name).Add<Button>();
            button.IsGrave = next.Contains("grave");
            button.TakesEveryPress = next.Contains("steps");
            button.NeedsReading = next.Contains("reading");
            button.MergesDoubleClick = next.Contains("flips");
            button.Clicked.Add(Note(name));
            return button;
        }
    }

    /// <summary>
    /// Tests when a movement counts as coming to a button. If it began before the button came up, it can't have been meant for
    /// it, unless the player's own press has brought the button up.
    /// </summary>
    [Theory]
    [InlineData(0, false, false)]
    [InlineData(0, true, true)]
    [InlineData(1, false, true)]
    [InlineData(30, false, true)]
    public void AHandThatWasOnItsWayHasNotComeToWhatComesUpBeforeIt(int ownPressFrames, bool setsOutAnew, bool counts)
    {
        Box("first", 600, 600).Add<Button>();
        MoveTo(-200, 0);
        // Lets the hand rest, so that the moves below form a movement of their own.
        Host.StepFrames(60);
        if (ownPressFrames > 0)
        {
            Press();
            Host.StepFrames(ownPressFrames);
            Release();
        }

        for (var x = -180; x < 0; x += 20)
        {
            // Four moves, from -180 to -120, are over when the button comes up. It is 600 wide, so
            // it appears right under the hand.
            if (x == -100) ComeUp();
            MoveTo(x, 0);
        }

        if (setsOutAnew)
        {
            // The rest ends the old movement. The next one starts with the button in sight and may
            // be meant for it.
            Host.StepFrames(10);
            MoveTo(40, 0);
        }

        Tap();
        Saw(counts ? ["next"] : []);

        void ComeUp()
        {
            var next = Box("next", 600, 600).Add<Button>();
            // A grave button waits for more than a second, so within these few frames only the
            // movement can make the press count.
            next.IsGrave = true;
            next.Clicked.Add(Note("next"));
        }
    }

    /// <summary>
    /// Tests a press within one long movement that began before the button came up. A harmless button takes the press as soon
    /// as the player may have seen the button, and a grave one later.
    /// </summary>
    [Theory]
    [InlineData(false, 0.3, false)]
    [InlineData(false, 0.5, true)]
    [InlineData(true, 1, false)]
    [InlineData(true, 1.3, true)]
    public void AHandInOneMovementIsBelievedByWhatIsHarmless(bool isGrave, double seconds, bool counts)
    {
        Box("first", 600, 600).Add<Button>();
        MoveTo(-280, 0);
        Host.StepFrames(60);
        // Two short moves set the hand going before the button exists. The loop below carries on
        // without a rest, so it all stays one movement.
        MoveTo(-270, 0);
        MoveTo(-260, 0);
        Box("screen", 600, 600);
        var next = Box("next").Add<Button>();
        next.IsGrave = isGrave;
        next.NeedsReading = !isGrave;
        next.Clicked.Add(Note("next"));

        var frames = (int)(seconds / HeadlessHost.FrameLength);
        // Spreads the way from -250 to 0 evenly over the wanted time, one move a frame. The last
        // move, with frame 0, ends on the button.
        for (var frame = frames; frame >= 0; frame--) MoveTo(-250f * frame / frames, 0);
        Tap();
        Saw(counts ? ["next"] : []);
    }

    /// <summary>
    /// Tests that somebody who clicks on and on is heard once the button has been in sight, unless the button awaits a pause in
    /// clicking.
    /// </summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 0)]
    public void WhoClicksOnIsHeardOnceThatHasBeenInSight(bool awaitsPause, int heard)
    {
        Box("first").Add<Button>();
        Tap();
        var next = Box("next").Add<Button>();
        next.IsGrave = true;
        next.AwaitsPause = awaitsPause;
        next.Clicked.Add(Note("next"));
        for (var click = 0; click < 5; click++)
        {
            // The five clicks come 0.6, 1.2, 1.8, 2.4 and 3 seconds after the button. A grave one
            // needs more than a second, and again after a click it has heard, so it hears two. If
            // it awaits a pause, each click starts the wait anew, and 0.6 seconds are too short.
            Host.StepFrames((int)(0.6 / HeadlessHost.FrameLength));
            Tap();
        }

        Saw([.. Enumerable.Repeat("next", heard)]);
    }

    /// <summary>
    /// Tests that a press counts after the same time on a slow machine. Only what a single long frame has brought can't have been
    /// seen yet.
    /// </summary>
    [Theory]
    [InlineData(4, true)]
    [InlineData(1, false)]
    public void OnASlowMachineARunLastsNoLonger(int frames, bool counts)
    {
        Box("first").Add<Button>().Clicked.Add(Note("first"));
        Tap();
        Box("next").Add<Button>().Clicked.Add(Note("next"));
        // In both cases the press falls into the frame that completes one second. With four
        // frames, three of 0.25 have shown the button before; with one frame, none has.
        for (var frame = 1; frame < frames; frame++) Host.StepAsWindow(1.0 / frames);
        InputFeed.Tap(Middle);
        // Two frames, because a tap is spread over press and release.
        for (var half = 0; half < 2; half++) Host.StepAsWindow(1.0 / frames);
        Saw(counts ? ["first", "next"] : ["first"]);
    }

    [Fact]
    public void WhoTurnsTheWheelMeansWhatItBrings()
    {
        Box("first").Add<Button>().Clicked.Add(Note("first"));
        Tap();
        Box("next").Add<Button>().Clicked.Add(Note("next"));
        // Turning the wheel shows that the player is acting on what is there now, so the click
        // right after it counts without the usual wait.
        InputFeed.Scroll(-1);
        Host.Step();
        Tap();
        Saw("first", "next");
    }

    [Fact]
    public void ReleasingOverAnotherObjectIsNoClick()
    {
        Listen(Box("a"));
        Listen(Box("b", at: new(200, 0)));
        Press();
        MoveTo(200, 0);
        Release();
        // The object that was pressed gets the release, wherever the pointer is. The one under the
        // pointer hears nothing.
        Saw("a down", "a up");
    }

    [Fact]
    public void AnObjectHiddenWhilePressedGetsItsUpAndNoClick()
    {
        var box = Listen(Box("a"));
        Press();
        box.SetActive(false);
        // The up comes with the hiding itself, before another frame runs. The press is then over
        // for good, so showing the box again brings no second up and no click.
        Saw("a down", "a up");
        box.SetActive(true);
        Release();
        Saw();
    }

    [Fact]
    public void WhenAPressHidesItsObjectEveryHandlerHearsThePressBeforeItsEnd()
    {
        var box = Box("a");
        // Added before the handlers that take notes, so that the box is already hidden when their
        // turn comes. They must still hear the down, and before the up.
        box.Add<PointerSignals>().Pressed.Add(() => box.SetActive(false));
        Listen(box);
        Press();
        Saw("a down", "a up");
    }

    [Fact]
    public void LosingThePointerEndsTheTouchWithoutAClick()
    {
        Listen(Box("a"));
        Press();
        InputFeed.LosePointer();
        Host.Step();
        Saw("a down", "a up");
    }

    [Fact]
    public void AnInvisibleImageOnTopCatchesTheTouchForItsAncestors()
    {
        Listen(Box("behind"));
        var front = Listen(Box("front", 10, 10, at: new(300, 0)));
        front.Add<AlphaGroup>().Alpha = 0.5f;
        // The child's offset takes it back to the middle, over "behind", while its parent stays
        // 300 to the right. Neither an alpha of 0 nor the half transparent group keeps it from
        // being hit, and the parent's handlers get the press.
        Box("child", parent: front, at: new(-300, 0)).Get<Image>()!.Alpha = 0;
        Tap();
        Saw("front down", "front up", "front click");
    }

    [Fact]
    public void MasksCanvasSwitchesAndScaleDecideWhatIsReached()
    {
        var mask = Box("mask");
        mask.Add<Mask>();
        var wide = Box("wide", 400, 50, mask);
        Assert.Same(wide, Input.GraphicAt(Middle + new Vector2(40, 0))?.Owner);
        // The box is 400 wide and reaches this point, but the mask ends before it.
        Assert.Null(Input.GraphicAt(Middle + new Vector2(60, 0)));

        var overlay = new SceneObject("overlay").Add<Canvas>();
        overlay.IsOverlay = true;
        var dialog = Box("dialog", parent: overlay.Owner);
        // A high sort order doesn't lift an ordinary canvas above an overlay.
        Root.Get<Canvas>()!.SortOrder = 9;
        Assert.Same(dialog, Input.GraphicAt(Middle)?.Owner);
        // An overlay that takes no touches lets them through to what lies below.
        overlay.TakesTouches = false;
        Assert.Same(wide, Input.GraphicAt(Middle)?.Owner);
        mask.Transform.LocalScale = Vector3.Zero;
        Assert.Null(Input.GraphicAt(Middle));
    }

    [Fact]
    public void HoveringEntersAndExits()
    {
        var signals = Box("a").Add<PointerSignals>();
        signals.Entered.Add(Note("in"));
        signals.Exited.Add(Note("out"));
        MoveTo(0, 0);
        MoveTo(5, 0);
        // The move from 0 to 5 stays inside and adds no second "in"; only this one leaves the box.
        MoveTo(90, 0);
        Saw("in", "out");
    }

    [Fact]
    public void AHandlerThatThrowsEndsOnlyItsOwnCall()
    {
        var box = Box("a");
        box.Add<Button>().Clicked.Add(() => throw new InvalidOperationException());
        Listen(box);
        Tap();
        // The exception is recorded as an error, and the other handlers of the same object still
        // get their calls.
        Saw("a down", "a up", "a click");
        Assert.Single(Host.Errors);
    }

    private SceneObject Listen(SceneObject box)
    {
        var signals = box.Add<PointerSignals>();
        signals.Pressed.Add(Note($"{box.Name} down"));
        signals.Released.Add(Note($"{box.Name} up"));
        signals.Clicked.Add(Note($"{box.Name} click"));
        return box;
    }

    /// <summary>
    /// Takes drags and notes their begin and end. Give it the test's Diary where the order among
    /// other events matters; otherwise it writes into a list of its own.
    /// </summary>
    private sealed class Dragged : Component, IDragHandler
    {
        public List<string> Diary { get; set; } = [];

        public void OnDragBegin(PointerEvent pointer) => Diary.Add("begin");

        /// <summary>
        /// Null until a drag has ended, so a 0 proves that the end was reported at the place of the
        /// press.
        /// </summary>
        public float? Way { get; private set; }

        public void OnDragEnd(PointerEvent pointer)
        {
            Way = pointer.Position.X - pointer.PressPosition.X;
            Diary.Add("end");
        }
    }
}
