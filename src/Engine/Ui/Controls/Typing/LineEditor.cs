using System.Globalization;

namespace Yorunami.Engine;

/// <summary>
/// Edits a text with a caret and a selection. Several code units that make up one visible character are never separated.
/// </summary>
internal sealed class LineEditor
{
    public string Text { get; private set; } = "";
    public int Caret { get; private set; }

    /// <summary>The selection reaches from here to the caret.</summary>
    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public string Selected => Text[Start..End];

    private bool HasSelection => Start != End;

    /// <summary>The text without control characters, cut at the limit; 0 is no limit.</summary>
    public static string Cleaned(string text, int limit)
    {
        text = string.Concat(text.Where(character => !char.IsControl(character)));
        return limit > 0 ? text[..BoundaryUpTo(text, limit)] : text;
    }

    public void Set(string text)
    {
        // If nothing is selected, the caret keeps its distance from the end of the text. So it moves back when a listener removes
        // what was just typed.
        var shift = Caret == Anchor ? text.Length - Text.Length : 0;
        Text = text;
        Select(Anchor + shift, Caret + shift);
    }

    public void Select(int anchor, int caret)
    {
        Anchor = BoundaryUpTo(Text, anchor);
        Caret = BoundaryUpTo(Text, caret);
    }

    public void MoveTo(int index, bool extend) => Select(extend ? Anchor : index, index);

    // One code unit to the left is enough. If that place is inside a character, Select moves the caret to the character's start.
    public void StepLeft(bool extend) => MoveTo(HasSelection && !extend ? Start : Caret - 1, extend);

    public void StepRight(bool extend) => MoveTo(HasSelection && !extend ? End : After(Caret), extend);

    /// <summary>Replaces the selection with as much of the text as the limit leaves room for.</summary>
    public void Insert(string text, int limit)
    {
        var rest = Text.Remove(Start, End - Start);
        var added = Cleaned(text, limit: 0);
        if (limit > 0) added = added[..BoundaryUpTo(added, limit - rest.Length)];
        Text = rest.Insert(Start, added);
        Caret = Anchor = Start + added.Length;
    }

    public void Erase(bool forwards)
    {
        if (!HasSelection) MoveTo(forwards ? After(Caret) : Caret - 1, extend: true);
        RemoveSelection();
    }

    public void RemoveSelection() => Insert("", limit: 0);

    private int After(int index) => index + StringInfo.GetNextTextElementLength(Text, index);

    private static int BoundaryUpTo(string text, int index)
    {
        var boundary = 0;
        while (boundary < text.Length)
        {
            var next = boundary + StringInfo.GetNextTextElementLength(text, boundary);
            if (next > index) break;
            boundary = next;
        }
        return boundary;
    }
}
