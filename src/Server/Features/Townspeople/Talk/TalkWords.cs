namespace Yorunami.Server;

/// <summary>What takes the places in a line. A name that looks like a place stays as it is.</summary>
internal sealed record TalkWords(string Player = "", string Unit = "", string Boss = "", string Stage = "")
{
    public static TalkWords None { get; } = new();

    public string Fill(string text) =>
        string.Concat(text.Split('{', '}').Select((part, index) => index % 2 == 0 ? part : For(part)));

    private string For(string place) => place switch
    {
        "player" => Player,
        "unit" => Unit,
        "boss" => Boss,
        _ => Stage,
    };
}
