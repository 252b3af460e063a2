namespace Yorunami.Tour;

/// <summary>A game on its way to one stop.</summary>
public sealed class Visit(Journey game, Stop stop)
{
    private readonly List<Stop> way = Itinerary.WayTo(stop);

    public Journey Game => game;
    public Stop Stop => stop;

    /// <summary>The stop's view, while it is on the screen.</summary>
    public Component? View => ViewOf(stop);

    /// <summary>Plays a new installation against a new server, in this process's own copy of the client.</summary>
    public static void Play(Stop stop, Action<Visit> story)
    {
        using var installation = new Installation();
        installation.PlayHere(game => story(new Visit(game, stop)));
    }

    /// <summary>From the first frame until the stop has opened.</summary>
    public void Arrive()
    {
        Approach();
        Open();
    }

    /// <summary>From the first frame to where only the last step is left.</summary>
    public void Approach()
    {
        Begin();
        foreach (var passed in way.SkipLast(1)) Pass(passed, passed.Steps);
        foreach (var step in stop.Steps.SkipLast(1)) step(game);
    }

    /// <summary>Takes the last step, and lets the opening play.</summary>
    public void Open() => Pass(stop, stop.Steps.TakeLast(1));

    /// <summary>Takes the last step, and waits for the view.</summary>
    public void Enter() => Reach(stop, stop.Steps.TakeLast(1));

    private Component? ViewOf(Stop which) => game.All<Component>().LastOrDefault(which.View.IsInstanceOfType);

    private void Begin()
    {
        var beginning = way.Select(each => each.Beginning).LastOrDefault(each => each is not null) ?? Beginning.LoggedIn;
        var player = way.Select(each => each.Player).LastOrDefault(each => each is not null) ?? Prepared.MidGame;
        if (beginning != Beginning.FirstStart)
            game.Install(game.Server.Prepare(player, draft => way.ForEach(each => each.Arrangements.ForEach(change => change(draft)))));
        way.ForEach(each => each.Preludes.ForEach(prelude => prelude(game)));
        if (beginning != Beginning.LoggedIn) return;
        game.LogIn();
        if (player != Prepared.New) game.WaitForHome();
    }

    private void Pass(Stop which, IEnumerable<Action<Journey>> steps)
    {
        Reach(which, steps);
        game.Wait(which.OpeningSeconds);
    }

    private void Reach(Stop which, IEnumerable<Action<Journey>> steps)
    {
        foreach (var step in steps) step(game);
        game.WaitUntil(() => ViewOf(which) != null, what: $"{which.View.Name}, the view of the stop '{which}'");
    }
}
