namespace Yorunami.Tour;

/// <summary>What lies over a stop keeps the keys and the hand from it, also the hand that was dragging something there.</summary>
public static class Covers
{
    private const double Moment = 0.6, Clearing = 1.5;

    public static List<string> Holes(Visit visit)
    {
        // Of two boxes the second waits, and the start leads on by itself.
        if (!visit.Route.StartsAtHome || visit.Game.Find<MessageBox>() != null) return [];

        var (game, before) = (visit.Game, StateOf(visit.Game));
        var box = new MessageBoxData { msg = "おしらせ", isService = true };
        Cover(game, () => box.Show(), box.Close);
        Cover(game, () => SceneConstant.changePageLoading.Show(null), SceneConstant.changePageLoading.Close);
        Cover(game, () => SceneConstant.waitPanle.Show(), SceneConstant.waitPanle.Hide);
        var after = StateOf(game);
        return
        [
            .. before.Except(after).Select(each => $"A key or a drag has gone through a cover, and {each} is gone"),
            .. after.Except(before).Select(each => $"A key or a drag has gone through a cover and has brought {each}"),
        ];
    }

    private static void Cover(Journey game, Action comeUp, Action goAway)
    {
        InputFeed.MovePointer(Screen.Rect.Centre);
        InputFeed.Press();
        game.Host.StepFrames(2);
        InputFeed.MovePointer(Screen.Rect.Centre - new Vector2(60, 0));
        game.Host.StepFrames(2);

        comeUp();
        game.Host.StepFrames(2);
        InputFeed.MovePointer(Screen.Rect.Centre - new Vector2(300, 0));
        game.Host.StepFrames(2);
        InputFeed.Release();
        foreach (var key in (Key[])[Key.Escape, Key.Enter])
        {
            game.Press(key);
            game.Wait(Moment / 2);
        }

        InputFeed.Type("12");
        game.Wait(Moment / 2);
        goAway();
        game.Wait(Clearing);
    }

    private static List<string> StateOf(Journey game) =>
    [
        .. game.All<GameView>().Where(view => !view.IsClosed).Select(view => view.Owner.Name),
        .. game.All<Toggle>().Select(toggle => $"{toggle.Owner.Name} {toggle.IsOn}"),
        .. game.All<UnitTeamPVEPanel>().Select(team => $"page {team.nowPageIndex}"),
        .. game.Line.Requests.Where(request => request.HasChanged).Select(request => request.Path),
    ];
}
