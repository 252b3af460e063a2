namespace Yorunami.Client;

/// <summary>Lines that are still to be said: begun and left, or not passed on. Each waits where it belongs.</summary>
public sealed class ChatDrafts
{
    private readonly List<(ChatPlace Place, string Text)> waiting = [];

    /// <summary>It comes after those that wait there already.</summary>
    public void Add(ChatPlace place, string text) => waiting.Add((place, text));

    /// <summary>It is the next there.</summary>
    public void PutBack(ChatPlace place, string text)
    {
        if (text != "") waiting.Insert(0, (place, text));
    }

    /// <returns>Empty when none waits there.</returns>
    public string TakeNext(ChatPlace place)
    {
        // An empty field asks in every frame, so this allocates nothing.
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
