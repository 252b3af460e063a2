namespace Yorunami.Client;

/// <summary>The key of a master record: a number or a text. The number 5 and the text "5" are different keys.</summary>
public readonly record struct RecordKey(int Number, string? Text)
{
    public static implicit operator RecordKey(int number) => new(number, null);

    public static implicit operator RecordKey(string text) => new(0, text);

    public bool Equals(RecordKey other) => Number == other.Number && Text == other.Text;

    public override int GetHashCode() => Text?.GetHashCode() ?? Number;

    public override string ToString() => Text ?? Number.ToString();
}
