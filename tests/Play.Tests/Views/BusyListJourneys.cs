/*
 * Drags a list with a simulated finger and, halfway through, removes a unit and a disc on the
 * server and asks for a reply that brings the change to the game. The list must still have
 * followed the finger.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>Lists that change while the player scrolls them.</summary>
public sealed class BusyListJourneys
{
    [Theory]
    [InlineData("unit-list", "item_14", 0, 150)]
    [InlineData("unit-train-full", "item_6", -250, 0)]
    [InlineData("team", "item_8", -250, 0)]
    [InlineData("disc-shop", "DiskItem#9", 0, 150)]
    public void AListStaysUnderTheFingerWhileAReplyChangesIt(string stop, string row, float x, float y) => Journey.Play(game =>
    {
        game.StartAt(stop, plan => plan.As(Prepared.Full));
        var finger = Fingers.PointOn(row)!.Value;
        var list = Fingers.Lists().Last(list => list.Transform.ScreenRect.Contains(finger));
        var place = list.Content!.AnchoredPosition;
        InputFeed.MovePointer(finger);
        InputFeed.Press();
        for (var step = 1; step <= 10; step++)
        {
            InputFeed.MovePointer(finger + new Vector2(x, y) * step / 10);
            game.Host.StepFrames(2);
            if (step == 5) Sell();
        }

        // The finger travels 150 or 250 in ten steps and the sale falls on the fifth. The range
        // admits both distances with some slack, but not a list that has sprung back to its start.
        Assert.InRange((list.Content!.AnchoredPosition - place).Length(), 100, 260);
        InputFeed.Release();

        void Sell()
        {
            game.Arrange(draft =>
            {
                draft.Get<UnitBox>().Remove(draft.Player, draft.Player.Units.FindLast(unit => !draft.Player.IsProtected(unit))!);
                draft.Player.Discs.Remove(draft.Player.Discs.FindLast(disc => disc.UnitId is null)!);
            });
            SceneConstant.UIContainer.Ask<GetLeadCodeApi>(request =>
            {
                request.needLoadingView = false;
                request.GetLeadCode();
            });
        }
    });
}
