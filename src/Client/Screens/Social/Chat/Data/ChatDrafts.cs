namespace Yorunami.Client;

/// <summary>
/// Keeps texts that the player has begun, or that couldn't be sent. Each belongs to the place where it was typed.
/// </summary>
public sealed class ChatDrafts
{
    private readonly List<(ChatPlace Place, string Text)> waiting = [];

    public void Add(ChatPlace place, string text) => waiting.Add((place, text));

    /// <summary>Adds a text before the others of the same place, so that it is taken next.</summary>
    public void PutBack(ChatPlace place, string text)
    {
        if (text != "") waiting.Insert(0, (place, text));
    }

    /// <summary>Removes the first text of a place and returns it, or an empty text if there is none.</summary>
    public string TakeNext(ChatPlace place)
    {
        // While the input line is empty, this is called in every frame. So it allocates nothing.
        for (var index = 0; index < waiting.Count; index++)
        {
            if (waiting[index].Place != place) continue;
            var text = waiting[index].Text;
            waiting.RemoveAt(index);
            return text;
        }

        return "";
    }
}
