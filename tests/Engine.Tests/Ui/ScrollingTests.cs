/*
 * Tests a scroll area of 200 by 200 with content 1000 high, moved by hand, wheel, bar and code.
 * The content hangs from its top edge, so the y of its position is the way scrolled: 0 at the top,
 * 800 at the end. The area's Value runs the other way, from 1 at the top to 0.
 */
namespace Yorunami.Engine.Tests;

public class ScrollingTests : CanvasTest
{
    private readonly ScrollArea area;
    private readonly Transform content;

    public ScrollingTests()
    {
        area = Box("list", 200, 200).Add<ScrollArea>();
        content = Box("content", 200, 1000, area.Owner).Transform;
        area.Content = content;
        content.AnchorMin = content.AnchorMax = content.Pivot = new Vector2(0.5f, 1);
        Host.Step();
    }

    private float Scrolled => content.AnchoredPosition.Y;

    [Fact]
    public void AThrownContentCoastsEvenWhileTheGameIsPausedUntilItIsStopped()
    {
        Clock.Scale = 0;
        Press();
        // The steps to the side, to x = 7, must not move the content, as the area scrolls only
        // vertically here.
        for (var y = 20; y <= 100; y += 20) MoveTo(7, y);
        Assert.Equal(new Vector2(0, 100), Vector2.Round(content.AnchoredPosition));
        Release();
        Host.Run(0.2);
        // It has coasted on by 50 to 300 since the release, although the game's clock stands
        // still.
        Assert.InRange(Scrolled, 150, 400);
        area.StopMovement();
        area.Changed.Add(_ => Diary.Add("changed"));
        Host.Run(0.2);
        Saw();
    }

    [Theory]
    [InlineData(ScrollMovement.Elastic, -50, -35, 0)]
    [InlineData(ScrollMovement.Clamped, 0, 0, 0)]
    [InlineData(ScrollMovement.Free, -100, -100, -100)]
    public void BeyondTheTop(ScrollMovement movement, float least, float most, float rest)
    {
        area.Movement = movement;
        // Without inertia, only the spring of the elastic kind can move the content after the
        // release.
        area.Inertia = false;
        Press();
        MoveTo(0, -100);
        Assert.InRange(Scrolled, least - 0.01f, most + 0.01f);
        Assert.Equal(movement != ScrollMovement.Clamped, area.Value.Y > 1.001f);
        Release();
        Host.Run(1);
        Assert.Equal(rest, Scrolled, 0.01f);
    }

    [Fact]
    public void TheWheelStopsAtTheEnd()
    {
        MoveTo(0, 0);
        InputFeed.Scroll(-2);
        Host.Run(0.5);
        // One notch scrolls by 80. The 50 notches below would make 4000, but the way ends at 1000
        // - 200.
        Assert.Equal(160, Scrolled, 0.01f);
        InputFeed.Scroll(-50);
        Host.Run(0.6);
        Assert.Equal(800, Scrolled, 0.01f);
    }

    [Fact]
    public void ChangesByCodeAreReportedAndBarAndContentFollowEachOther()
    {
        var bar = Box("bar", 10, 200, at: new(200, 0)).Add<ScrollBar>();
        area.VerticalBar = bar;
        bar.Direction = TrackDirection.Upwards;
        area.Changed.Add(value => Diary.Add($"{value.Y:0.##}"));
        content.AnchoredPosition = new Vector2(0, 200);
        Host.StepFrames(2);
        content.Height = 600;
        Host.StepFrames(2);
        // 1 - 200 / 800 is 0.75. With a height of 600 only 400 remain to scroll, which makes 0.5,
        // and the bar shows 200 / 600.
        Saw("0.75", "0.5");
        Assert.Equal((0.5f, 1 / 3f), (bar.Value, bar.Size));

        Press(200, 10);
        // Far below the bar's end, so its value stops at 0, which is 600 - 200 for the content.
        MoveTo(200, -300);
        Release();
        Assert.Equal(400, Scrolled, 0.01f);
        // Content lower than the area can't scroll: it returns to the top and the bar is hidden.
        content.Height = 150;
        Host.Run(1);
        Assert.Equal(0, Scrolled, 0.01f);
        Assert.False(bar.Owner.ActiveSelf);
    }
}
