namespace Yorunami.Engine;

/// <summary>A component that shows one block of a page.</summary>
internal interface IPagePart
{
    Transform Transform { get; }

    /// <summary>The width that the block takes when nothing in it wraps.</summary>
    float NaturalWidth { get; }

    /// <summary>Whether the block keeps its natural width in a row. The others share the rest of the row.</summary>
    bool IsRigid { get; }

    /// <summary>Sets the block's size for a column of this width.</summary>
    void Fit(float width);
}
