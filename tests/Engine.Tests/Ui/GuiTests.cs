/*
 * Checks controls that are asked for anew in each pass and answer with what the user did. Draw
 * attaches a Drawer that hands its Gui to the test's delegate, and TapAt then acts on the places
 * used there. Gui places count from the top and the pointer from the bottom, so TapAt subtracts
 * from the height of 640.
 */
namespace Yorunami.Engine.Tests;

public sealed class GuiTests : HostTest
{
    private static readonly Rect Place = new(100, 40, 200, 100);

    [Fact]
    public void AButtonCountsFromTheUpperLeftAndReportsAClickOnceThoughTheControlsBeforeItChange()
    {
        Draw(gui =>
        {
            // This extra control comes and goes with each frame, so "go" is now first, now second.
            // A click that spans frames must still find it.
            if (Clock.FrameCount % 2 == 0) gui.Button(Place with { X = 500 }, "other");
            if (gui.Button(Place, "go")) Diary.Add("go");
        });

        // This lands 50 above the bottom edge, where "go" would lie if places counted from there.
        TapAt(150, 640 - 50);
        Saw();
        TapAt(150, 50);
        Saw("go");
    }

    [Fact]
    public void FieldsBarsAndGridsGiveBackWhatTheUserDidAndFollowWhatTheCodeSets()
    {
        var text = "a";
        var scroll = 0f;
        var cell = -1;
        Draw(gui =>
        {
            text = gui.TextField(Place, text);
            scroll = gui.VerticalScrollBar(new Rect(400, 0, 20, 400), scroll, 0.1f);
            cell = gui.SelectionGrid(new Rect(500, 0, 300, 200), cell, ["0", "1", "2", "3", "4"], columns: 3);
        });

        TapAt(280, 90);
        InputFeed.Type("b");
        Host.Step();
        TapAt(410, 395);
        // The cells are 100 by 100, so this point is in column 1 of row 1: 1 * 3 + 1 = 4.
        TapAt(650, 150);
        Assert.Equal(("ab", 1, 4), (text, scroll, cell));

        text = "c";
        scroll = 0.5f;
        Host.StepFrames(2);
        Assert.Equal(("c", 0.5f), (text, scroll));
    }

    [Fact]
    public void WhileNothingIsAskedForThereAreNoObjectsAndASteadyPassAllocatesNothing()
    {
        var isShown = false;
        var user = Draw(gui =>
        {
            if (!isShown) return;
            gui.Box(Place, "box");
            gui.Button(Place, "button");
        });
        Assert.Equal([user.Owner], Scenes.Roots);

        isShown = true;
        // These frames let the controls be made before the measurement starts.
        Host.StepFrames(5);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Host.StepFrames(5);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        // The point is 50 below the top and inside Place, which proves that the controls existed
        // while nothing was allocated.
        Assert.NotNull(Input.GraphicAt(new Vector2(150, 590)));

        user.Enabled = false;
        Assert.Equal([user.Owner], Scenes.Roots);
    }

    private Drawer Draw(Action<Gui> pass)
    {
        var user = new SceneObject("user").Add<Drawer>();
        // Must be set before the first step, because OnGui calls it without a check.
        user.Pass = pass;
        Host.StepFrames(2);
        return user;
    }

    private void TapAt(float x, float fromTop)
    {
        InputFeed.Tap(new Vector2(x, 640 - fromTop));
        Host.StepFrames(3);
    }

    private sealed class Drawer : GuiComponent
    {
        public Action<Gui> Pass { get; set; } = null!;

        protected override void OnGui(Gui gui) => Pass(gui);
    }
}
