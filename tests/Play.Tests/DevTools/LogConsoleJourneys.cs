/*
 * Checks the console's opening gesture, its buttons and the limits of its text, on one console
 * whose switches stay as the earlier steps left them.
 */
namespace Yorunami.Play.Tests;

/// <summary>The console that shows the log over the game.</summary>
public sealed class LogConsoleJourneys
{
    [Fact]
    public void OnlyADragFromCornerToCornerOpensItAndItsButtonsDecideWhatItKeeps() => Journey.Play(game =>
    {
        game.StartAt("tool-components");
        var console = game.Find<AppDebug>()!;
        // Neither drag counts: the first begins near a corner but ends short of the opposite one,
        // the second begins in the middle.
        game.Drag(new Vector2(40, 4), new Vector2(900, 600));
        game.Drag(new Vector2(400, 300), new Vector2(1130, 636));
        Assert.False(console.isDebug || Log.isDebug);

        game.DragCornerToCorner();
        Assert.True(console.isDebug && Log.isDebug);
        EngineLog.Info("traced");
        Assert.Matches("^Log\ntraced\n  .*LogConsoleJourneys", console.logStr);

        game.Tap("=clear");
        game.Tap("=enableStack");
        AppDebug.Test("title", new() { ["key"] = "value" });
        game.Tap("=start\nstop");
        EngineLog.Info("unheard");
        game.Tap("=start\nstop");
        var other = new Thread(() => EngineLog.Info("from elsewhere"));
        other.Start();
        other.Join();
        EngineLog.Warning("<color=red>last</color>");
        game.Tap("=send");
        // Newest first, without stack traces or colour tags. "unheard" fell into the stop, and the
        // entry from the other thread is not kept.
        Assert.Equal("Warning\nlast\nLog\nvalue\nLog\nkey\nLog\ntitle\n", Device.Clipboard);
        Assert.True(game.Shows("last"));

        // Whenever the log grows beyond 15,000 characters, it loses 199.
        console.logStr = new string('x', 14_995);
        EngineLog.Info("y");
        // 14,995 + 6 = 15,001 is over the limit, so 14,802 remain.
        Assert.Equal(14_995 + "Log\ny\n".Length - 199, console.logStr.Length);
        game.TapAt(new Vector2(898, 320));
        Assert.Equal(new string('x', 1000), console.logStrToView);

        game.DragCornerToCorner();
        Assert.False(game.CanTap("=clear"));
    });
}
