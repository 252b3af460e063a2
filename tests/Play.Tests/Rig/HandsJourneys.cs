/*
 * Checks the rig that drives the client: an account prepared on the server starts without fetching
 * asset bundles, a finger reaches a named row in either direction, and two games run on one
 * server. Each test runs inside Journey.Play, which hands it a game to start with StartAs. ListOf
 * builds the list for the scrolling test out of the client's own scene objects.
 */
namespace Yorunami.Play.Tests;

/// <summary>What all other journeys rely on: prepared players, scrolling by finger, and a second game beside the first.</summary>
public sealed class HandsJourneys
{
    [Theory]
    [InlineData(Prepared.PastTutorial, 6, 1)]
    [InlineData(Prepared.MidGame, 35, 27)]
    [InlineData(Prepared.Full, 300, 200)]
    public void APreparedPlayerComesHomeWithoutADownload(Prepared kind, int units, int discs) => Journey.Play(game =>
    {
        game.StartAs(kind);

        Assert.DoesNotContain(game.Line.Fetched, address => address.Contains("AssetBundle"));
        Assert.Equal((units, discs), game.Server.Read(game.Account.PlayerId, player => (player.Units.Count, player.Discs.Count)));
        Assert.False(NewIconManager.GetInstance().IsFirstLanding());
    });

    [Fact]
    public void AFingerScrollsToARowAndBack() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var list = ListOf(rows: 40);

        game.ScrollTo("row31");
        Assert.False(game.CanTap("row1"));
        game.ScrollTo("row2");
        // Value.Y is 1 at the top. 4 of the 40 rows fit the window, so the list travels 36 rows,
        // and 0.9 leaves room for 3.6 of them.
        Assert.InRange(list.Value.Y, 0.9, 1.01);
        Assert.Throws<InvalidOperationException>(() => game.ScrollTo("row41"));
    });

    [Fact]
    public void TwoGamesShareAServerAndAClock() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var friend = game.Join(Prepared.MidGame, "ユウキ");
        var ours = Clock.FrameCount;
        var theirs = friend.Get(_ => Clock.FrameCount);

        game.Wait(1);
        friend.Do(other => other.Wait(2));

        // Waiting in one game moves the other too: 1 + 2 seconds are 180 frames for both, at 60 a
        // second.
        Assert.Equal((ours + 180, theirs + 180), (Clock.FrameCount, friend.Get(_ => Clock.FrameCount)));
        Assert.Equal(("ハルト", "ユウキ"), (DataManage.Player.name, friend.Get(_ => DataManage.Player.name)));
        Assert.Equal(game.Account.PlayerId + 1, friend.Account.PlayerId);
    });

    private static ScrollArea ListOf(int rows)
    {
        const float RowHeight = 60;
        var window = new SceneObject("list", SceneConstant.UIContainer);
        window.Transform.Size = new Vector2(300, 4 * RowHeight);
        window.Add<Image>();
        window.Add<Mask>();
        var content = new SceneObject("content", window).Transform;
        content.Size = new Vector2(300, rows * RowHeight);
        for (var number = 1; number <= rows; number++)
        {
            var row = new SceneObject($"row{number}", content.Owner).Add<Image>().Transform;
            row.Size = new Vector2(300, RowHeight);
            // Rows are placed from the content's middle. With 40 rows, row1 lies at 19.5 * 60 =
            // 1170 and row40 at -1170, which fills the height of 2400.
            row.AnchoredPosition = new Vector2(0, ((rows + 1) / 2f - number) * RowHeight);
        }

        var list = window.Add<ScrollArea>();
        list.Content = content;
        list.ScrollTo(Axis.Vertical, 1);
        return list;
    }
}
