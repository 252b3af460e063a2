namespace Yorunami.Tour;

/// <summary>A stop with all that it inherits from the stops on its way.</summary>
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

    /// <summary>The stops that lead to this one, and then itself.</summary>
    public IReadOnlyList<Stop> Way { get; }

    /// <summary>Those of them that have steps of their own.</summary>
    public IReadOnlyList<Stop> Legs { get; }

    public Beginning Beginning { get; }
    public Prepared Player { get; }

    public bool StartsAtHome => Beginning == Beginning.LoggedIn && Player != Prepared.New;

    public bool OpensAgain => Way[^1].OpensAgain && Legs is [.., { OpensAgain: true }];
}
