using System.Collections.Immutable;

namespace Yorunami.Tour;

/// <summary>A screen in one state, and the way there. Unless it says otherwise, a mid-game player sets out from home.</summary>
public sealed record Stop
{
    private Stop(string name, Type view) => (Name, View, Drawing) = (name, view, name);

    public string Name { get; }

    /// <summary>The component whose presence says that the stop is reached.</summary>
    public Type View { get; }

    /// <summary>For what is left to chance here, and for cases that only some stops get: the same in every run.</summary>
    public int Seed => Name.Aggregate(0, (sum, letter) => (31 * sum + letter) % 10_000);

    public string Drawing { get; private init; }
    public string? Previous { get; private init; }
    public Beginning? Beginning { get; private init; }
    public Prepared? Player { get; private init; }
    public bool IsInTown { get; private init; }
    public ImmutableList<Action<Draft>> Arrangements { get; private init; } = [];
    public ImmutableList<Action<Journey>> Preludes { get; private init; } = [];
    public ImmutableList<Action<Journey>> Steps { get; private init; } = [];

    /// <summary>Its steps are nothing but what a player's hands do, so anybody can try them in any game.</summary>
    public bool IsByHand { get; private init; } = true;

    public double OpeningSeconds { get; private init; } = 1.5;
    public Action<Journey>? WayOut { get; private init; }
    public bool HasWayBack { get; private init; } = true;
    public bool OpensAgain { get; private init; } = true;
    public Predicate<Component> IsShown { get; private init; } = _ => true;
    public bool ComesToRest { get; private init; } = true;
    public ImmutableList<Drill> Requests { get; private init; } = [];
    public ImmutableList<Drill> Motions { get; private init; } = [];

    /// <param name="name">In small letters and dashes, the feature first: "unit-list-full".</param>
    public static Stop At<TView>(string name) where TView : Component => new(name, typeof(TView));

    /// <summary>Goes on from another stop, with its player and arrangements.</summary>
    public Stop From(string stop) => this with { Previous = stop };

    public Stop From(Beginning beginning) => this with { Beginning = beginning };

    public Stop As(Prepared player) => this with { Player = player };

    /// <summary>The townspeople and their guilds are there, and answer.</summary>
    public Stop InTown() => this with { IsInTown = true };

    /// <summary>Changes the player on the server, before the game starts.</summary>
    public Stop Arranged(Action<Draft> change) => this with { Arrangements = Arrangements.Add(change) };

    /// <summary>Runs before the first frame: for the device's preferences, the line, or the server's announcements.</summary>
    public Stop Before(Action<Journey> prelude) => this with { Preludes = Preludes.Add(prelude) };

    /// <summary>Taps these controls, one after the other. <see cref="Fingers"/> says how they are named.</summary>
    public Stop Tap(params string[] controls) => controls.Aggregate(this, (stop, control) => stop.ByHand(Taps(control)));

    public Stop Type(string field, string text) => ByHand(game => game.Type(field, text));

    /// <summary>A step that only taps, types, drags and waits.</summary>
    public Stop ByHand(Action<Journey> step) => this with { Steps = Steps.Add(step) };

    /// <summary>A step that may reach into the client or the server.</summary>
    public Stop Do(Action<Journey> step) => ByHand(step) with { IsByHand = false };

    /// <summary>How long its opening takes: then it is pictured and examined.</summary>
    public Stop After(double seconds) => this with { OpeningSeconds = seconds };

    /// <summary>Its drawing, if that isn't named as the stop is. A stop may have none.</summary>
    public Stop Drawn(string drawing) => this with { Drawing = drawing };

    /// <summary>For a view that is always there, and only slides out of sight when it is left.</summary>
    public Stop ShownWhile<TView>(Predicate<TView> isShown) where TView : Component =>
        this with { IsShown = view => isShown((TView)view) };

    /// <summary>For a screen that the back key isn't meant to leave.</summary>
    public Stop LeftBy(params string[] controls) => LeftBy(Taps(controls));

    /// <inheritdoc cref="LeftBy(string[])"/>
    public Stop LeftBy(Action<Journey> wayOut) => this with { WayOut = wayOut };

    /// <summary>The screen can be left, but the same steps don't open it a second time.</summary>
    public Stop Once() => this with { OpensAgain = false };

    /// <summary>The screen is neither left nor opened again: it is the first, the last, or leads on by itself.</summary>
    public Stop OneWay() => Once() with { HasWayBack = false };

    /// <summary>A fight or a show goes on here, so the benchmark doesn't ask that nothing is allocated.</summary>
    public Stop Restless() => this with { ComesToRest = false };

    /// <summary>Taps here that send a request. It is refused, delayed and lost, as are those on the way here.</summary>
    public Stop Sends(string name, params string[] controls) =>
        this with { Requests = Requests.Add(new(name, Taps(controls), IsByHand: true)) };

    /// <inheritdoc cref="Sends(string, string[])"/>
    public Stop Sends(string name, Action<Journey> drill) => this with { Requests = Requests.Add(new(name, drill)) };

    /// <summary>A motion here whose longest frame the benchmark measures, until a second after it.</summary>
    public Stop Moves(string name, params string[] controls) => Moves(name, Taps(controls));

    /// <inheritdoc cref="Moves(string, string[])"/>
    public Stop Moves(string name, Action<Journey> drill) => this with { Motions = Motions.Add(new(name, drill)) };

    public override string ToString() => Name;

    private static Action<Journey> Taps(params string[] controls) => game => Array.ForEach(controls, name => game.Tap(name));
}
