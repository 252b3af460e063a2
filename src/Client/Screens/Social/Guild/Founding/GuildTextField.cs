namespace Yorunami.Client;

/// <summary>An input field for one of a guild's longer texts, with a counter of its characters.</summary>
public sealed class GuildTextField : Component
{
    [Wired] public InputField input = null!;
    [Wired] public Text counter = null!;

    private GuildLimits.Length limits = GuildLimits.Description;

    public string Trimmed => input.Text.Trim();

    public void Begin(GuildLimits.Length allowed, string text, bool isFit)
    {
        limits = allowed;
        input.SetSilently(text);
        Count(isFit);
    }

    /// <summary>
    /// Removes emoji from the typed text, shows the number of its characters, and returns whether this number is allowed.
    /// </summary>
    public bool CheckTyped()
    {
        input.DropEmoji();
        var isFit = limits.Allows(Trimmed);
        Count(isFit);
        return isFit;
    }

    private void Count(bool isFit) => counter.Value = isFit
        ? $"{Trimmed.Length}/{limits.Most}"
        : $"<color=#FF0000FF><size=21>{Trimmed.Length}</size></color>/{limits.Most}";
}
