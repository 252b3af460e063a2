namespace Yorunami.Tour;

/// <summary>One feature's screens and their states. Every class of this project that implements it is found.</summary>
public interface IStops
{
    IEnumerable<Stop> Stops { get; }
}
