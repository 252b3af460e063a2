namespace Yorunami.Server;

/// <summary>The words that are put into a line in place of "{player}", "{unit}", "{boss}" and "{stage}".</summary>
internal sealed record TalkWords(string Player = "", string Unit = "", string Boss = "", string Stage = "")
{
    public static TalkWords None { get; } = new();

    /// <summary>
    /// Puts the words into a text. A word that itself contains "{unit}", such as a player's name, isn't replaced once more.
    /// </summary>
    public string Fill(string text) =>
        // Every second part stood between braces.
        string.Concat(text.Split('{', '}').Select((part, index) => index % 2 == 0 ? part : For(part)));

    private string For(string place) => place switch
    {
        "player" => Player,
        "unit" => Unit,
        "boss" => Boss,
        _ => Stage,
    };
}
