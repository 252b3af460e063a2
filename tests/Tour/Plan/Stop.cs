using System.Collections.Immutable;

namespace Yorunami.Tour;

/// <summary>
/// A screen in one state, and the way there. Unless the stop says otherwise, a mid-game player sets out from the home screen.
/// </summary>
public sealed record Stop
{
    private Stop(string name, Type view)
    {
        Name = name;
        View = view;
        Drawing = name;
    }

    public string Name { get; }

    /// <summary>The component whose presence says that the stop is reached.</summary>
    public Type View { get; }

    /// <summary>
    /// A number made from the stop's name, so that it is the same in every run. It seeds what is left to chance at the stop, and
    /// decides whether the stop gets those cases that only some stops get.
    /// </summary>
    public int Seed => Name.Aggregate(0, (sum, letter) => (31 * sum + letter) % 10_000);

    /// <summary>The name of the drawing that shows what the screen should look like. There may be no such drawing.</summary>
    public string Drawing { get; private init; }

    /// <summary>The name of the stop from which the way goes on, or null if it has a beginning of its own.</summary>
    public string? Previous { get; private init; }

    /// <summary>Where the way begins, or null to leave that to the stops before.</summary>
    public Beginning? Beginning { get; private init; }

    /// <summary>Who plays, or null to leave that to the stops before.</summary>
    public Prepared? Player { get; private init; }

    /// <summary>Whether the townspeople are on the server.</summary>
    public bool IsInTown { get; private init; }

    /// <summary>Changes of the player on the server, before the game starts.</summary>
    public ImmutableList<Action<Draft>> Arrangements { get; private init; } = [];

    /// <summary>What runs before the game's first frame.</summary>
    public ImmutableList<Action<Journey>> Preludes { get; private init; } = [];

    /// <summary>What leads from the previous stop to this one.</summary>
    public ImmutableList<Action<Journey>> Steps { get; private init; } = [];

    /// <summary>Whether a player's hands could take all of the steps, so that they can be tried in any game.</summary>
    public bool IsByHand { get; private init; } = true;

    public double OpeningSeconds { get; private init; } = 1.5;

    /// <summary>Leaves the screen, or null if the back key does.</summary>
    public Action<Journey>? WayOut { get; private init; }

    /// <summary>Whether the screen can be left.</summary>
    public bool HasWayBack { get; private init; } = true;

    /// <summary>Whether the same steps open the screen again after it was left.</summary>
    public bool OpensAgain { get; private init; } = true;

    /// <summary>Tells whether the view is in sight, for one that always exists.</summary>
    public Predicate<Component> IsShown { get; private init; } = _ => true;

    /// <summary>Whether nothing goes on here by itself, such as a fight.</summary>
    public bool ComesToRest { get; private init; } = true;

    /// <summary>What a player does here that sends requests.</summary>
    public ImmutableList<Drill> Requests { get; private init; } = [];

    /// <summary>The motions whose longest frames the benchmark measures.</summary>
    public ImmutableList<Drill> Motions { get; private init; } = [];

    /// <summary>Begins to describe a stop.</summary>
    /// <param name="name">In small letters and dashes, the feature first: "unit-list-full".</param>
    /// <typeparam name="TView">The component whose presence says that the stop is reached.</typeparam>
    public static Stop At<TView>(string name) where TView : Component => new(name, typeof(TView));

    /// <summary>Lets the way go on from another stop, with that stop's player and arrangements.</summary>
    public Stop From(string stop) => this with { Previous = stop };

    public Stop From(Beginning beginning) => this with { Beginning = beginning };

    /// <summary>Says which of the prepared players plays.</summary>
    public Stop As(Prepared player) => this with { Player = player };

    /// <summary>Lets the server play townspeople and their guilds, who answer the player.</summary>
    public Stop InTown() => this with { IsInTown = true };

    /// <summary>Changes the player on the server, before the game starts.</summary>
    public Stop Arranged(Action<Draft> change) => this with { Arrangements = Arrangements.Add(change) };

    /// <summary>
    /// Runs something before the game's first frame. It may set the device's preferences, the line or the server's announcements.
    /// </summary>
    public Stop Before(Action<Journey> prelude) => this with { Preludes = Preludes.Add(prelude) };

    /// <summary>Adds steps that tap these controls, one after the other. <see cref="Fingers"/> says how they are named.</summary>
    public Stop Tap(params string[] controls) => controls.Aggregate(this, (stop, control) => stop.ByHand(Taps(control)));

    public Stop Type(string field, string text) => ByHand(game => game.Type(field, text));

    /// <summary>Adds a step that only taps, types, drags and waits.</summary>
    public Stop ByHand(Action<Journey> step) => this with { Steps = Steps.Add(step) };

    /// <summary>Adds a step that may reach into the client or the server.</summary>
    public Stop Do(Action<Journey> step) => ByHand(step) with { IsByHand = false };

    /// <summary>Says how long the screen takes to open. Only then is it pictured and examined.</summary>
    public Stop After(double seconds) => this with { OpeningSeconds = seconds };

    /// <summary>Names the stop's drawing, if that isn't called like the stop.</summary>
    public Stop Drawn(string drawing) => this with { Drawing = drawing };

    /// <summary>
    /// Says when the view is in sight. This is for a view that is always there, and only slides away when it is left.
    /// </summary>
    public Stop ShownWhile<TView>(Predicate<TView> isShown) where TView : Component =>
        this with { IsShown = view => isShown((TView)view) };

    /// <summary>Says how the screen is left, if the back key isn't meant to do it.</summary>
    public Stop LeftBy(params string[] controls) => LeftBy(Taps(controls));

    /// <inheritdoc cref="LeftBy(string[])"/>
    public Stop LeftBy(Action<Journey> wayOut) => this with { WayOut = wayOut };

    /// <summary>Says that the screen can be left, but that the same steps don't open it a second time.</summary>
    public Stop Once() => this with { OpensAgain = false };

    /// <summary>
    /// Says that the screen is neither left nor opened again. It may be the first one, the last one, or one that leads on by
    /// itself.
    /// </summary>
    public Stop OneWay() => Once() with { HasWayBack = false };

    /// <summary>
    /// Says that something goes on here by itself, such as a fight or a show. The benchmark then allows the frames to allocate.
    /// </summary>
    public Stop Restless() => this with { ComesToRest = false };

    /// <summary>
    /// Names controls to tap here that send a request. The request is refused, delayed and lost, as are those on the way here.
    /// </summary>
    public Stop Sends(string name, params string[] controls) =>
        this with { Requests = Requests.Add(new(name, Taps(controls), IsByHand: true)) };

    /// <inheritdoc cref="Sends(string, string[])"/>
    public Stop Sends(string name, Action<Journey> drill) => this with { Requests = Requests.Add(new(name, drill)) };

    /// <summary>
    /// Names controls to tap here that set something in motion. The benchmark measures the longest frame from then on until a
    /// second after the last tap.
    /// </summary>
    public Stop Moves(string name, params string[] controls) => Moves(name, Taps(controls));

    /// <inheritdoc cref="Moves(string, string[])"/>
    public Stop Moves(string name, Action<Journey> drill) => this with { Motions = Motions.Add(new(name, drill)) };

    public override string ToString() => Name;

    private static Action<Journey> Taps(params string[] controls) => game => Array.ForEach(controls, name => game.Tap(name));
}
