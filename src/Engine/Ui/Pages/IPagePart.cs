namespace Yorunami.Engine;

/// <summary>What shows one block of a page.</summary>
internal interface IPagePart
{
    Transform Transform { get; }

    /// <summary>The width that it would take if nothing wrapped.</summary>
    float NaturalWidth { get; }

    /// <summary>It keeps its natural width, where others share what a row has left.</summary>
    bool IsRigid { get; }

    /// <summary>Takes its size in a column of that width.</summary>
    void Fit(float width);
}
