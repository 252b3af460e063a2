namespace Yorunami.Pack;

/// <summary>One effect as a text lays it on a unit. Equal ones share a row of the buff table.</summary>
/// <param name="Word">Its row in effects.csv.</param>
public sealed record LaidEffect(string Word)
{
    /// <summary>Per cent, or points; 0 leaves it to effects.csv.</summary>
    public int Value { get; init; }

    public bool InPoints { get; init; }

    /// <summary>0 is the whole wave.</summary>
    public int Seconds { get; init; }

    /// <summary>Seconds between two ticks; 0 leaves it to effects.csv.</summary>
    public int Every { get; init; }

    /// <summary>How often in a hundred it reacts when it could.</summary>
    public int ReactionChance { get; init; } = 100;

    /// <summary>What its carrier is safe from: the word of another effect, or <see cref="EffectText.AllHarms"/>.</summary>
    public string Refuses { get; init; } = "";

    public Element Only { get; init; }
}
