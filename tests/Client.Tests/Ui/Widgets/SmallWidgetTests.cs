/*
 * Drives single widgets, made from small XML templates or scene objects, with a simulated pointer
 * and a host that advances only when told. How many frames or seconds pass before an assertion is
 * therefore part of what is tested. The page tests start from TwoPages, and moves during a drag go
 * through MoveTo, which counts from the screen's centre as Press does.
 */
namespace Yorunami.Client.Tests;

public class SmallWidgetTests : WidgetTest
{
    [Fact]
    public void AModelTurnsByTheSameAngleInEveryFrameOfADragAndNotAfterIt()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.IsMain = true;
        camera.Transform.LocalPosition = new Vector3(0, 0, -10);
        var model = new SceneObject("Model");
        model.Add<BoxCollider>().Size = Vector3.One;
        model.Add<MouseDragRotation3D>();
        Host.Step();

        Press();
        // The pointer ends 100 pixels left of the press and 20 degrees are expected, so 0.2 per
        // pixel whatever the detour. The repeated -200 must add nothing, and the move to -300
        // after the release would make it 60 if it counted.
        foreach (var x in new[] { -1, -200, -200, -201, -100 }) MoveTo(x);
        Release();
        MoveTo(-300);

        Assert.Equal(20, model.Transform.LocalAngles.Y, precision: 2);
    }

    [Fact]
    public void AClipsEventReachesTheBusOnlyWhileItsGameAnimatorIsEnabled()
    {
        var heard = 0;
        EngineEventManager.GetInstance().AddEventListener("done", _ => heard++);
        var animator = Make<GameAnimator>("""
            <GameAnimator><Clip name="go" loop="false"><Event time="0.5" call="Finish" text="done"/></Clip></GameAnimator>
            """);

        animator.Enabled = false;
        Host.Run(1);
        Assert.Equal(0, heard);

        animator.Enabled = true;
        Host.Run(1);
        Assert.Equal(1, heard);
    }

    /// <summary>
    /// Cells are 100 by 50. A width of 250 holds two columns, so five cells make two full rows, 100
    /// high, and the fifth adds nothing. A width of 40 still counts as one column, so three cells
    /// are 150 high.
    /// </summary>
    [Theory]
    [InlineData(250, 5, 100)]
    [InlineData(40, 3, 150)]
    public void AGridIsAsHighAsItsFullRows(int width, int cells, float height)
    {
        var children = string.Concat(Enumerable.Repeat("<Object/>", cells));
        var grid = Make<GridLayout>(
            $"""<GameGridLayoutGroup at="{width} 10" cellSize="100 50">{children}</GameGridLayoutGroup>""");
        Host.Step();
        Assert.Equal(height, grid.Transform.Height);
    }

    [Theory]
    [InlineData(100)]
    [InlineData(-100)]
    public void OfTwoPagesTheOtherStandsOnTheSideThatComesIntoView(float way)
    {
        var (view, pages) = TwoPages();

        Press();
        MoveTo(way / 2);
        MoveTo(way);
        Assert.Equal(-Math.Sign(way) * view.step, pages[1].Transform.LocalPosition.X);
        Release();
        Host.Run(0.1);
        Assert.Equal([0, -Math.Sign(way) * view.step], pages.Select(page => page.Transform.LocalPosition.X));
        Host.Run(1);
        // Whichever way was dragged, page 1 ends at zero and page 0 one step to the right, even if
        // page 1 came in from the left.
        Assert.Equal([view.step, 0], pages.Select(page => page.Transform.LocalPosition.X));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void AVerticalDragTurnsThePageUnlessSomethingHasCoveredIt(bool isCovered, int pageAfterwards)
    {
        var (view, pages) = TwoPages();
        Press();
        MoveTo(0, 50);
        if (isCovered) Make<Image>("""<Image at="900 600"/>""");
        MoveTo(0, 100);
        Release();
        Host.Run(0.1);

        Assert.Equal(0, pages[0].Transform.LocalPosition.X);
        Host.Run(1);
        Assert.Equal((pageAfterwards, 0), (view.GetNowPageIndex(), pages[pageAfterwards].Transform.LocalPosition.X));
    }

    [Fact]
    public void AFadedOutViewHasItsAlphaBackForItsNextOpening()
    {
        var image = Make<Image>("""<Image color="#FFFFFF80"/>""");
        var authored = image.Alpha;
        var atTheEnd = -1f;
        image.Owner.Add<AlphaViewAnimation>().MoveOut().OnCompleteHandler = () => atTheEnd = image.Alpha;
        // With scaled time at a standstill, the fade can finish within 0.3 seconds only if it
        // ignores the scale.
        Clock.Scale = 0;
        Host.Run(0.3);
        Assert.Equal((0, authored), (atTheEnd, image.Alpha));
    }

    [Fact]
    public void AViewCanScaleOnePartOfItself()
    {
        var move = Make<ScaleViewAtTargetAnimation>("""
            <ScaleViewAtTargetAnimation><Image name="target"/></ScaleViewAtTargetAnimation>
            """);
        var view = move.Transform;
        var part = move.target;
        move.endVector3 = new Vector3(2);
        Host.Run(0.3);
        Assert.Equal((1, 2), (view.LocalScale.X, part.LocalScale.X));
    }

    [Fact]
    public void APlainBarFillsItsImage()
    {
        var bar = Make<Hpbar>("""<Hpbar><Image name="image"/></Hpbar>""");
        bar.hpValue = 0.25f;
        Assert.Equal(0.25f, bar.image.Fill);
    }

    [Fact]
    public void ALightWindowClosesByItsMaskAndTakesNoFurtherTapMeanwhile()
    {
        var window = Make<SimpleWin>("""
            <SimpleWin at="fill">
              <Button name="mask" at="fill" with="Image"/>
              <Object name="content"><Button name="ok" at="200 200" with="Image"/></Object>
            </SimpleWin>
            """);
        var taps = 0;
        window.Owner.Find("content/ok")!.Get<Button>()!.Clicked.Add(() => taps++);
        window.Open(0.2f, Ease.Linear);
        Host.Run(0.3);

        Tap(Screen.Size / 2);
        Tap(new Vector2(5, 5));
        // The second tap landed on the mask beside the button and began the closing, so this one
        // must not count. The window variable is never cleared; it equals null later because the
        // engine's comparison treats a destroyed object so.
        Tap(Screen.Size / 2);
        Host.Run(0.3);

        Assert.Equal((1, true), (taps, window == null));
    }

    private (UIScrollView View, List<Image> Pages) TwoPages()
    {
        var view = Make<UIScrollView>("""
            <UIScrollView at="325 100" with="TouchArea" height="100" movementType="Free">
              <Object name="scrollCont"/>
            </UIScrollView>
            """);
        List<Image> pages = [Make<Image>("<Image/>"), Make<Image>("<Image/>")];
        view.SetDataList(pages);
        Host.Step();
        return (view, pages);
    }

    private void MoveTo(float x, float y = 0)
    {
        // The pointer rests during the second frame, so a widget that applied one movement in both
        // frames would miss the expected values.
        InputFeed.MovePointer(Screen.Size / 2 + new Vector2(x, y));
        Host.StepFrames(2);
    }
}
