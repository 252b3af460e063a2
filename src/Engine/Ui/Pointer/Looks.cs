namespace Yorunami.Engine;

/// <summary>Remembers a thing on the screen by what a player would notice if it became another.</summary>
internal sealed class Looks
{
    private readonly List<(Text Text, int Words)> words = [];
    private int state;

    public SceneObject? Thing { get; private set; }

    /// <summary>It is that thing, and it still is and says what it did. More may have come to it, such as a mark.</summary>
    public bool AreOf(SceneObject? present)
    {
        if (!ReferenceEquals(present, Thing) || StateOf(present) != state) return false;
        foreach (var (text, said) in words)
            if (text.IsRunning && text.HashOfWords != said) return false;
        return true;
    }

    public void Remember(SceneObject? present)
    {
        (Thing, state) = (present, StateOf(present));
        words.Clear();
        if (present?.Get<Control>() is not null) AddWords(present);
    }

    private static int StateOf(SceneObject? thing)
    {
        var state = new HashCode();
        if (thing?.Components is [var first, ..]) state.Add(first.RunningSinceFrame);
        state.Add(thing?.Get<Control>()?.Interactable);
        for (; thing is not null; thing = thing.Parent) state.Add(thing.Get<Subject>()?.Key);
        return state.ToHashCode();
    }

    private void AddWords(SceneObject thing)
    {
        foreach (var component in thing.Components)
            if (component is Text { IsRunning: true } text) words.Add((text, text.HashOfWords));
        foreach (var child in thing.Children)
            if (child.ActiveSelf) AddWords(child);
    }
}
