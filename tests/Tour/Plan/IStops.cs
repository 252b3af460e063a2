namespace Yorunami.Tour;

/// <summary>The stops of one feature. Every class of this project that implements this belongs to the tour.</summary>
public interface IStops
{
    IEnumerable<Stop> Stops { get; }
}
