namespace Yorunami.Engine;

/// <summary>A speaker in a scenario.</summary>
/// <param name="Mark">The path of the sprite before the name on the name tag.</param>
/// <param name="Icon">The path of the sprite beside the speaker's lines in the backlog.</param>
public sealed record NovelCharacter(string Label, string Name, string Mark = "", string Icon = "")
{
    /// <summary>The name tag's colours, from its top to its foot.</summary>
    public (Color Top, Color Foot) Colours { get; init; } = (Color.Black, Color.Black);

    internal static NovelCharacter Of(StringGrid.Row row) => new(row["Label"], row["Name"], row["Mark"], row["Icon"])
    {
        Colours = (Color.Parse(row["Top"]), Color.Parse(row["Foot"])),
    };
}
