namespace Yorunami.Pack;

/// <summary>A row of the scenes' table.</summary>
/// <param name="Speaker">None for the narrator and for a choice.</param>
internal sealed record ScriptLine(SourceRow Row, Person? Speaker, Expression Expression)
{
    public const string ChoiceSpeaker = "選択";

    public string Text => Row["japanese"];

    public bool IsChoice => Row["speaker"] == ChoiceSpeaker;

    public static ScriptLine Of(SourceRow row, IEnumerable<Person> people)
    {
        var speaker = row["speaker"] is "" or ChoiceSpeaker
            ? null
            : people.FirstOrDefault(person => person.Name == row["speaker"])
                ?? throw row.Fault($"there is no speaker '{row["speaker"]}'");
        var expression = Expression.Normal;
        if (row["expression"] != "" && !Enum.TryParse(row["expression"], ignoreCase: true, out expression))
            throw row.Fault($"there is no face '{row["expression"]}'");
        return row["japanese"] != "" ? new ScriptLine(row, speaker, expression) : throw row.Fault("the line has no text");
    }
}
