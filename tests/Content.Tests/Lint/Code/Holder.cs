namespace Yorunami.Content.Tests;

/// <summary>A variable, parameter, field, result or passing value, and all that may be put into it.</summary>
internal sealed class Holder
{
    public const string Element = "[]";

    /// <summary>Set where it is a text written in the code.</summary>
    public Literal? Literal { get; init; }

    /// <summary>Set where it is an element of the arrays, or an item of the tuples, that its sources hold.</summary>
    public string? Picks { get; init; }

    /// <summary>Set for a method's parameters and its result.</summary>
    public string? Method { get; init; }

    public bool IsResult { get; init; }

    public List<Holder> Sources { get; init; } = [];

    /// <summary>What was stored into it as an array or a tuple.</summary>
    public List<(string Name, Holder Value)> Parts { get; } = [];
}
