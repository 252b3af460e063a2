namespace Yorunami.Engine;

/// <summary>A component that knows how much room its object needs, such as a text.</summary>
public interface ILayoutSource
{
    /// <summary>The width or height that the object needs. The height is that for the present width.</summary>
    float PreferredSize(Axis axis);
}
