namespace Yorunami.Pack;

/// <summary>One step on a unit's way to six stars, or a helper in one element.</summary>
/// <param name="Source">Its row of units.csv or helpers.csv.</param>
/// <param name="Type">Its row of types.csv.</param>
public sealed record UnitForm(int Id, SourceRow Source, Element Element, int Stars, SourceRow Type, int Race)
{
    public required string Name { get; init; }
    public required string Description { get; init; }
    public required string Figure { get; init; }
    public required double Strength { get; init; }
    public required int Rarity { get; init; }

    /// <summary>The words of its greeting; helpers have none.</summary>
    public string Line { get; init; } = "";

    public UnitRole Role { get; init; }
    public Evolution Evolution { get; init; }
    public UnitForm? Next { get; init; }

    /// <summary>A copy that is never owned.</summary>
    public bool IsGuest { get; init; }

    /// <summary>The folder of its voice.</summary>
    public string Voice => Source["id"];

    public SkillUser AsUser => new(Element, UsesMagic: Type.Number("magic") > Type.Number("attack"), $"{Voice}-skill");
}
