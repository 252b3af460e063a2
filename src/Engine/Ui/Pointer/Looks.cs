namespace Yorunami.Engine;

/// <summary>Remembers how an object looked to the player, to tell later whether it has changed.</summary>
internal sealed class Looks
{
    private readonly List<(Text Text, int HashOfWords)> texts = [];
    private int state;

    public SceneObject? Remembered { get; private set; }

    /// <summary>
    /// Whether an object is the remembered one, and looks as it did then. Texts that have come or gone since don't count.
    /// </summary>
    public bool Matches(SceneObject? present)
    {
        if (!ReferenceEquals(present, Remembered) || StateOf(present) != state) return false;
        foreach (var (text, hash) in texts)
            if (text.IsRunning && text.HashOfWords != hash) return false;
        return true;
    }

    public void Remember(SceneObject? present)
    {
        Remembered = present;
        state = StateOf(present);
        texts.Clear();

        // An object without a control may be a whole screen, where some text is always changing.
        if (present?.Get<Control>() is not null) AddWords(present);
    }

    private static int StateOf(SceneObject? thing)
    {
        var state = new HashCode();

        // An object that was hidden and shown again counts as changed.
        if (thing?.Components is [var first, ..]) state.Add(first.RunningSinceFrame);
        state.Add(thing?.Get<Control>()?.Interactable);
        for (var part = thing; part is not null; part = part.Parent) state.Add(part.Get<Subject>()?.Key);
        return state.ToHashCode();
    }

    private void AddWords(SceneObject thing)
    {
        foreach (var component in thing.Components)
            if (component is Text { IsRunning: true } text) texts.Add((text, text.HashOfWords));
        foreach (var child in thing.Children)
            if (child.ActiveSelf) AddWords(child);
    }
}
