using System.Text.Json;

namespace Yorunami.Server;

/// <summary>Ends a request with a result code. Whatever the request's handler has changed so far is dropped.</summary>
internal sealed class Refusal(string code) : Exception($"Refused with {code}.")
{
    public string Code => code;

    public static void Unless([System.Diagnostics.CodeAnalysis.DoesNotReturnIf(false)] bool condition, string code)
    {
        if (!condition) throw new Refusal(code);
    }

    /// <summary>Reads a client's JSON, and refuses the request if the text isn't JSON or has a value of a wrong type.</summary>
    public static T UnlessReadable<T>(Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception e) when (e is JsonException or ArgumentException or InvalidOperationException or FormatException)
        {
            throw new Refusal(ApiInfoCode.BadRequest);
        }
    }
}
