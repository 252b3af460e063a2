namespace Yorunami.Engine;

/// <summary>Somebody who speaks.</summary>
/// <param name="Mark">The sprite before the name on the name tag.</param>
/// <param name="Icon">The sprite beside a line of the backlog.</param>
public sealed record NovelCharacter(string Label, string Name, string Mark = "", string Icon = "")
{
    /// <summary>The name tag's colours, from its top to its foot.</summary>
    public (Color Top, Color Foot) Colours { get; init; } = (Color.Black, Color.Black);

    internal static NovelCharacter Of(StringGrid.Row row) => new(row["Label"], row["Name"], row["Mark"], row["Icon"])
    {
        Colours = (Color.Parse(row["Top"]), Color.Parse(row["Foot"])),
    };
}
