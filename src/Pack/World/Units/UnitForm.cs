namespace Yorunami.Pack;

/// <summary>
/// A form of a unit on its way to six stars, or a helper. Helpers are units that never evolve. The player trains or awakens other
/// units with them, or sells them. Some helpers exist in several elements, and have a form for each.
/// </summary>
/// <param name="Source">The unit's row of units.csv or helpers.csv.</param>
/// <param name="Type">The row of the unit's type in types.csv.</param>
/// <param name="Race">The id of the unit's race in m_unit_attribute.</param>
public sealed record UnitForm(int Id, SourceRow Source, Element Element, int Stars, SourceRow Type, int Race)
{
    public required string Name { get; init; }
    public required string Description { get; init; }

    /// <summary>The name of the form's figure, and of its pictures.</summary>
    public required string Figure { get; init; }

    /// <summary>The number by which the usual stats of a unit are multiplied for this form.</summary>
    public required double Strength { get; init; }

    /// <summary>The id of the form's row in the table of rarities.</summary>
    public required int Rarity { get; init; }

    public string ArrivalLine { get; init; } = "";

    public UnitRole Role { get; init; }
    public Evolution Evolution { get; init; }

    public UnitForm? Next { get; init; }

    /// <summary>Whether this is a copy that only fights in the guided first battle, and that no player owns.</summary>
    public bool IsGuest { get; init; }

    /// <summary>
    /// The number that all forms of a unit share. It is a form's id without the last digit, which numbers the forms.
    /// </summary>
    public int CategoryId => Id / 10;

    public string VoiceFolder => Source["id"];

    public SkillUser AsUser =>
        new(Element, UsesMagic: Type.Number("magic") > Type.Number("attack"), VoiceCues.NameOf(VoiceFolder, "skill"));
}
