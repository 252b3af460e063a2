namespace Yorunami.Engine;

/// <summary>A component that knows how large its object would like to be.</summary>
public interface ILayoutSource
{
    /// <summary>A height is the one needed at the present width.</summary>
    float PreferredSize(Axis axis);
}
