namespace Yorunami.Tour;

/// <summary>
/// Covers a stop with a box, a loading curtain and the wait panel, and finds keys and drags that reach the stop below them.
/// </summary>
public static class Covers
{
    private const double Moment = 0.6, Clearing = 1.5;

    /// <summary>What keys and drags have changed at the stop while it was covered.</summary>
    public static List<string> Holes(Visit visit)
    {
        // A second box would wait behind the one that is there, and the screens of the start lead on by themselves.
        if (!visit.Route.StartsAtHome || visit.Game.Find<MessageBox>() != null) return [];

        var game = visit.Game;
        var before = StateOf(game);
        var box = new MessageBoxData { msg = "おしらせ", isService = true };
        TryToReachThrough(game, () => box.Show(), box.Close);
        TryToReachThrough(game, () => SceneConstant.changePageLoading.Show(null), SceneConstant.changePageLoading.Close);
        TryToReachThrough(game, () => SceneConstant.waitPanle.Show(), SceneConstant.waitPanle.Hide);
        var after = StateOf(game);
        return
        [
            .. before.Except(after).Select(each => $"A key or a drag has gone through a cover, and {each} is gone"),
            .. after.Except(before).Select(each => $"A key or a drag has gone through a cover and has brought {each}"),
        ];
    }

    // Begins a drag at the stop, covers it, and then drags on, presses keys and types.
    private static void TryToReachThrough(Journey game, Action showCover, Action hideCover)
    {
        InputFeed.MovePointer(Screen.Rect.Centre);
        InputFeed.Press();
        game.Host.StepFrames(2);
        InputFeed.MovePointer(Screen.Rect.Centre - new Vector2(60, 0));
        game.Host.StepFrames(2);

        showCover();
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
        hideCover();
        game.Wait(Clearing);
    }

    // What a key or a drag could change: open views, toggles, the team's page, and what the server stores.
    private static List<string> StateOf(Journey game) =>
    [
        .. game.All<GameView>().Where(view => !view.IsClosed).Select(view => view.Owner.Name),
        .. game.All<Toggle>().Select(toggle => $"{toggle.Owner.Name} {toggle.IsOn}"),
        .. game.All<UnitTeamPVEPanel>().Select(team => $"page {team.nowPageIndex}"),
        .. game.Line.Requests.Where(request => request.HasChanged).Select(request => request.Path),
    ];
}
