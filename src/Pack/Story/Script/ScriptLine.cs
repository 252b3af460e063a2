/*
 * Turns a row of the scene table into a line, and reports an unknown speaker or a missing text as
 * a fault of that row.
 */
namespace Yorunami.Pack;

/// <param name="Speaker">The person who says the line, or null for the narrator and for a choice.</param>
internal sealed record ScriptLine(SourceRow Row, Person? Speaker, Expression Expression)
{
    public const string ChoiceSpeaker = "選択";

    public string Text => Row["japanese"];

    public bool IsChoice => Row["speaker"] == ChoiceSpeaker;

    public static ScriptLine Of(SourceRow row, IEnumerable<Person> people)
    {
        var speaker = SpeakerOf(row, people);
        var expression = row["expression"] == "" ? Expression.Normal : row.Member<Expression>("expression");
        if (row["japanese"] == "") throw row.Fault("the line has no text");
        return new ScriptLine(row, speaker, expression);
    }

    private static Person? SpeakerOf(SourceRow row, IEnumerable<Person> people)
    {
        var name = row["speaker"];
        // These rows have no person to find, so they must return before the search, which throws
        // for a name it doesn't know.
        if (name is "" or ChoiceSpeaker) return null;
        // The name must match exactly; if two people share it, the first in the list speaks.
        return people.FirstOrDefault(person => person.Name == name)
            ?? throw row.Fault($"there is no speaker '{name}'", people.Select(person => person.Name));
    }
}
