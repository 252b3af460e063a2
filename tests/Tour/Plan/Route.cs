namespace Yorunami.Tour;

/// <summary>The way to a stop, with what the stop inherits from the stops before it.</summary>
public sealed class Route
{
    public Route(Stop stop)
    {
        List<Stop> way = [stop];
        while (way[0].Previous is { } name)
        {
            if (way.Exists(passed => passed.Name == name)) throw new ArgumentException($"The way to '{stop}' runs in a circle");
            way.Insert(0, Itinerary.Named(name));
        }

        Way = way;
        Legs = way.FindAll(each => !each.Steps.IsEmpty);
        Beginning = way.Select(each => each.Beginning).LastOrDefault(each => each is not null) ?? Beginning.LoggedIn;
        Player = way.Select(each => each.Player).LastOrDefault(each => each is not null) ?? Prepared.MidGame;
    }

    /// <summary>The stops on the way in their order. The last one is the stop itself.</summary>
    public IReadOnlyList<Stop> Way { get; }

    /// <summary>The stops on the way that have steps of their own.</summary>
    public IReadOnlyList<Stop> Legs { get; }

    public Beginning Beginning { get; }
    public Prepared Player { get; }

    /// <summary>Whether the way begins on the home screen. A new player begins in the tutorial.</summary>
    public bool StartsAtHome => Beginning == Beginning.LoggedIn && Player != Prepared.New;

    /// <summary>Whether the last steps of the way open the stop again after it was left.</summary>
    public bool OpensAgain => Way[^1].OpensAgain && Legs is [.., { OpensAgain: true }];
}
