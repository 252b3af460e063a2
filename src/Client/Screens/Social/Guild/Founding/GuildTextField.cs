namespace Yorunami.Client;

/// <summary>A field for one of a guild's longer texts, with its counter.</summary>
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

    /// <summary>Takes out what the player's last change has brought in and no name or text may hold.</summary>
    public static void DropEmoji(InputField field)
    {
        if (GlobalManager.ReplaceEmoji(field.Text) is var clean && clean != field.Text) field.SetSilently(clean);
    }

    /// <summary>Cleans and counts what has been typed, and tells whether its length is allowed.</summary>
    public bool TakeChange()
    {
        DropEmoji(input);
        var isFit = limits.Allows(input.Text);
        Count(isFit);
        return isFit;
    }

    private void Count(bool isFit) => counter.Value = isFit
        ? $"{Trimmed.Length}/{limits.Most}"
        : $"<color=#FF0000FF><size=21>{Trimmed.Length}</size></color>/{limits.Most}";
}
