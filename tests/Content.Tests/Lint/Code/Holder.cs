namespace Yorunami.Content.Tests;

/// <summary>
/// Something in the code that can hold a value: a variable, a parameter, a field, a method's result, or a value on its way. It
/// knows all that may be put into it.
/// </summary>
internal sealed class Holder
{
    /// <summary>The name of a part that is any element of an array.</summary>
    public const string Element = "[]";

    /// <summary>The text that is written here in the code, or null.</summary>
    public Literal? Literal { get; init; }

    /// <summary>
    /// The name of the part that is taken out of the arrays or tuples in <see cref="Sources"/>, or null if they are taken whole.
    /// </summary>
    public string? Picks { get; init; }

    /// <summary>The method to which a parameter or a result belongs; null for anything else.</summary>
    public string? Method { get; init; }

    /// <summary>Whether this is the result of a method.</summary>
    public bool IsResult { get; init; }

    /// <summary>The holders whose values may be put into this one.</summary>
    public List<Holder> Sources { get; init; } = [];

    /// <summary>The parts that were stored into an array or a tuple here.</summary>
    public List<(string Name, Holder Value)> Parts { get; } = [];
}
