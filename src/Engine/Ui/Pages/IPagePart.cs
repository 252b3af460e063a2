namespace Yorunami.Engine;

/// <summary>What shows one block of a page.</summary>
internal interface IPagePart
{
    Transform Transform { get; }

    /// <summary>The size that it takes in a column of that width.</summary>
    Vector2 SizeWithin(float width);
}
