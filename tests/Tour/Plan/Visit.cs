namespace Yorunami.Tour;

/// <summary>Takes a game to one stop of the tour.</summary>
public sealed class Visit(Journey game, Stop stop)
{
    public Journey Game => game;
    public Stop Stop => stop;
    public Route Route { get; } = new(stop);

    /// <summary>The stop's view, or null while it isn't on the screen.</summary>
    public Component? View => ViewOf(stop);

    /// <summary>Starts a new game on a new server, and tells the story of a visit to the stop in it.</summary>
    public static void Play(Stop stop, Action<Visit> story)
    {
        using var installation = new Installation();
        installation.Play(game => story(new Visit(game, stop)));
    }

    /// <summary>A stop's view, or null while it isn't on the screen.</summary>
    public static Component? ViewOf(Stop stop) => Scenes.Roots.Where(root => root.IsActive)
        .Select(root => Search(root, stop.View)).LastOrDefault(view => view != null && stop.IsShown(view));

    /// <summary>Plays from the first frame until the stop has opened.</summary>
    public void Arrive()
    {
        SetOut();
        TakeLastLeg();
    }

    /// <summary>Plays from the first frame to where the last leg begins.</summary>
    public void SetOut()
    {
        Begin();
        foreach (var leg in Route.Legs.SkipLast(1)) Pass(leg, leg.Steps);
    }

    /// <summary>Takes the steps that are left after <see cref="SetOut"/>, and lets the opening play.</summary>
    public void TakeLastLeg() => Pass(stop, LastSteps());

    /// <summary>Plays from the first frame to where only the last step is left.</summary>
    public void Approach()
    {
        SetOut();
        foreach (var step in LastSteps().SkipLast(1)) step(game);
    }

    /// <summary>Takes the last step, and waits for the view.</summary>
    public void Enter() => Reach(stop, LastSteps().TakeLast(1));

    /// <summary>Plays from the home screen until the stop has opened.</summary>
    public void ComeFromHome()
    {
        foreach (var leg in Route.Legs.SkipLast(1)) Pass(leg, leg.Steps);
        TakeLastLeg();
    }

    // The component of this type that lies topmost at or below an object, or null.
    private static Component? Search(SceneObject thing, Type type)
    {
        for (var i = thing.Children.Length - 1; i >= 0; i--)
            if (thing.Children[i].ActiveSelf && Search(thing.Children[i], type) is { } found) return found;
        foreach (var component in thing.Components)
            if (type.IsInstanceOfType(component)) return component;
        return null;
    }

    private IReadOnlyList<Action<Journey>> LastSteps()
    {
        if (Route.Legs is [.., var last]) return last.Steps;

        // On a way without any steps, the login is what opens the stop.
        return Route.Beginning == Beginning.LoggedIn ? [game => game.LogIn()] : [];
    }

    // Prepares the server and the device, and goes to where the first leg begins.
    private void Begin()
    {
        if (Route.Way.Any(each => each.IsInTown)) game.Server.OpenTown();
        if (Route.Beginning != Beginning.FirstStart) game.Install(game.Server.Prepare(Route.Player, Arrange));
        foreach (var prelude in Route.Way.SelectMany(each => each.Preludes)) prelude(game);
        if (Route.Beginning != Beginning.LoggedIn || Route.Legs is []) return;
        game.LogIn();
        if (Route.StartsAtHome) game.WaitForHome();
        game.Line.Requests.Clear();
    }

    private void Arrange(Draft draft)
    {
        foreach (var change in Route.Way.SelectMany(each => each.Arrangements)) change(draft);
    }

    // Takes these steps to a stop, and waits until it has opened.
    private void Pass(Stop which, IEnumerable<Action<Journey>> steps)
    {
        Reach(which, steps);
        game.Wait(which.OpeningSeconds);
    }

    // Takes these steps to a stop, and waits only until its view is there.
    private void Reach(Stop which, IEnumerable<Action<Journey>> steps)
    {
        foreach (var step in steps) step(game);
        game.WaitUntil(() => ViewOf(which) != null, what: $"{which.View.Name}, the view of the stop '{which}'");
    }
}
