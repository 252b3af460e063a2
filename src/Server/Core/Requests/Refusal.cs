namespace Yorunami.Server;

/// <summary>Ends a request with a result code; whatever its handler has changed so far is dropped.</summary>
internal sealed class Refusal(string code) : Exception($"Refused with {code}.")
{
    public string Code => code;

    public static void Unless([System.Diagnostics.CodeAnalysis.DoesNotReturnIf(false)] bool condition, string code)
    {
        if (!condition)
        {
            throw new Refusal(code);
        }
    }
}
