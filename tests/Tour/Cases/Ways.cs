namespace Yorunami.Tour;

/// <summary>How a player gets away from a stop, and back to it.</summary>
public static class Ways
{
    private const int BackPresses = 3, PressesToGetHome = 10;
    private const double LongestClosing = 4, LongestLoading = 120, LongestSearch = 300;

    private static readonly string[] WaysOn =
        ["close", "back", "cancel", "enter", "ok", "next", "skip", "mypage", "retire", "banner", "continue", "keep"];

    /// <summary>Whether the game is waiting for a request, a page or a scene.</summary>
    public static bool IsBusy => SceneConstant.waitPanle.Owner.IsActive || SceneConstant.changePageLoading.Owner.IsActive
        || SceneConstant.changeSceneLoading.Owner.IsActive;

    /// <summary>Leaves the stop by its own way out, else by the back key, which may take more than one press.</summary>
    public static void Leave(this Visit visit) => Leave(visit.Game, visit.Stop);

    /// <summary>Leaves the stop if the game is still there, and opens it again by the shortest way.</summary>
    public static void ComeAgain(this Visit visit)
    {
        var game = visit.Game;
        var legs = visit.Route.Legs;
        if (visit.View != null) visit.Leave();
        var isOneStepAway = legs is [.., var before, { Steps.Count: 1 }] && Visit.ViewOf(before) != null;
        var canComeFromHome = visit.Route.StartsAtHome && legs.All(leg => leg.OpensAgain);
        if (isOneStepAway || !canComeFromHome)
        {
            visit.TakeLastLeg();
            return;
        }

        // The back key may not lead out of screens that have a way out of their own.
        foreach (var leg in legs.Reverse())
        {
            if (leg.WayOut is not null && Visit.ViewOf(leg) != null) Leave(game, leg);
        }

        for (var press = 0; press < PressesToGetHome && !IsHome(game); press++) PressBack(game);
        if (!IsHome(game)) throw game.Failure("The back key does not lead home");
        visit.ComeFromHome();
    }

    /// <summary>
    /// Fails unless the game comes to rest and a player finds home again, or the start, whatever has happened before.
    /// </summary>
    public static void DemandWayOut(this Visit visit)
    {
        var game = visit.Game;
        AwaitRest();
        if (visit.Route.StartsAtHome)
        {
            SearchForHome(game);
        }
        else if (game.Host.IsPlaying && game.CanTap("MessageBox/enterBtn"))
        {
            // A box is no way out if nothing lies behind it.
            game.Tap("MessageBox/enterBtn");
            Settle(game);
            AwaitRest();
        }

        void AwaitRest() =>
            game.WaitUntil(() => !game.Host.IsPlaying || Fingers.Controls().Any() || visit.Route.StartsAtHome && !IsBusy,
                LongestLoading, "the wait panel or a curtain to go, or anything that can be tapped");
    }

    /// <summary>
    /// Presses the back key and taps likely buttons until the game is home. Also ends at the logo, after a restart, and when the
    /// program has quit.
    /// </summary>
    public static void SearchForHome(Journey game)
    {
        var random = new Random(1);
        var end = Clock.RealTime + LongestSearch;
        for (var tries = 0; game.Host.IsPlaying && !IsHome(game) && game.Find<LogoManager>() == null; tries++)
        {
            if (Clock.RealTime > end) throw game.Failure($"Neither the back key nor any tap led home in {LongestSearch} s");
            if (tries < BackPresses || random.Next(3) == 0) PressBack(game);
            else TapOn(game, random);
        }
    }

    /// <summary>Whether the home screen is open with nothing over it, and can be used.</summary>
    public static bool IsHome(Journey game) =>
        !IsBusy && ViewController.GetInstance().Peek() is MyPage { childViewStack.Count: 0 } && game.CanTap("StoryBtn");

    private static void Leave(Journey game, Stop stop)
    {
        stop.WayOut?.Invoke(game);
        for (var press = 0; press < BackPresses && stop.WayOut is null && Visit.ViewOf(stop) != null; press++)
        {
            PressBack(game);

            // A view that is still closing needs no second press.
            if (Visit.ViewOf(stop) != null) Settle(game);
        }

        var way = stop.WayOut is null ? "the back key (else say LeftBy or OneWay)" : "its way out";
        game.WaitUntil(() => Visit.ViewOf(stop) == null, LongestClosing, $"{stop.View.Name} to be left by {way}");
        Settle(game);
    }

    private static void PressBack(Journey game)
    {
        Settle(game);
        game.PressBack();
        Settle(game);
    }

    private static void TapOn(Journey game, Random random)
    {
        var controls = Fingers.Controls().ToList();
        var likely = controls.FindAll(IsWayOn);
        if (likely.Count > 0 && random.Next(4) > 0) controls = likely;
        var place = controls is [] ? Screen.Rect : controls[random.Next(controls.Count)].Transform.ScreenRect;
        game.TapAt(place.Centre);
        Settle(game);
    }

    private static bool IsWayOn(SceneObject control) =>
        WaysOn.Any(word => control.Name.Contains(word, StringComparison.OrdinalIgnoreCase));

    // Gives the last press time to take effect.
    private static void Settle(Journey game)
    {
        game.Wait(0.4);
        game.Host.RunUntil(() => !IsBusy, frames: 240);
    }
}
