namespace Yorunami.Pack;

/// <summary>
/// An effect as a skill lays it on a unit, with its strength and its time. Equal effects share a row of the buff table.
/// </summary>
/// <param name="Word">The word by which effects.csv names the effect.</param>
public sealed record LaidEffect(string Word)
{
    /// <summary>The value of <see cref="Refuses"/> for an effect that keeps every harm away.</summary>
    public const string AllHarms = "デバフ";

    /// <summary>The strength, in per cent or in points. If it is 0, that of effects.csv holds.</summary>
    public int Value { get; init; }

    public bool InPoints { get; init; }

    /// <summary>How long the effect lasts; 0 for the whole wave.</summary>
    public int Seconds { get; init; }

    /// <summary>The seconds from one action of the effect to the next. If it is 0, those of effects.csv hold.</summary>
    public int Every { get; init; }

    /// <summary>The chance, in per cent, that the effect reacts when it could.</summary>
    public int ReactionChance { get; init; } = 100;

    /// <summary>
    /// The word of another effect that can't be laid on the unit while this one lasts, or <see cref="AllHarms"/>.
    /// It is empty for an effect that keeps no other away.
    /// </summary>
    public string Refuses { get; init; } = "";

    public Element OnlyElement { get; init; }
}
