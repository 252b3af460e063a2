namespace Yorunami.Pack;

/// <summary>The lines of one label.</summary>
/// <param name="Chapter">0 outside the seven chapters.</param>
/// <param name="Quest">Its number within the chapter; 0 for the chapter's opening.</param>
/// <param name="Tag">With <paramref name="Title"/>, what stands at the top of the screen.</param>
internal sealed record Scene(
    string Label, List<ScriptLine> Lines, int Chapter = 0, int Quest = 0, string Tag = "", string Title = "")
{
    public const int FirstQuestId = 110_000;

    /// <summary>The id of its quest, or for an opening that of its chapter.</summary>
    public int SectionId => Quest == 0 ? Chapter : FirstQuestId + Chapter * 100 + Quest;

    /// <summary>Where it begins, with the light that it is seen in; empty when it plays over the game's own screen.</summary>
    public string FirstPlace => string.Join('-', Lines[0].Row.Words("place"));
}
