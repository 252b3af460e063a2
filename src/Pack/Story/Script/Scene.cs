namespace Yorunami.Pack;

/// <param name="Label">The name of the scene, which says when it plays.</param>
/// <param name="Chapter">The number of the scene's chapter, or 0 for a scene outside the chapters.</param>
/// <param name="Quest">The number of the scene's quest within the chapter, or 0 for the opening of the chapter.</param>
/// <param name="Tag">The words before the title at the top of the screen, such as 第1話.</param>
/// <param name="Title">The title at the top of the screen; empty for none.</param>
internal sealed record Scene(
    string Label, List<ScriptLine> Lines, int Chapter = 0, int Quest = 0, string Tag = "", string Title = "")
{
    private const int QuestIdOffset = 110_000;

    /// <summary>
    /// The id of the section to which the scene belongs in the story log: that of its quest or, for the opening of a chapter, the
    /// number of the chapter.
    /// </summary>
    public int SectionId => Quest == 0 ? Chapter : QuestIdOffset + Chapter * 100 + Quest;

    /// <summary>
    /// The name of the place in which the scene begins and, if it has one, of its light: "PLACE-LIGHT". It is empty for a scene
    /// over the game's own screen.
    /// </summary>
    public string FirstPlace => string.Join('-', Lines[0].Row.Words("place"));
}
