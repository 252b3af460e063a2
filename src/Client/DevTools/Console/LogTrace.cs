using System.Diagnostics;

namespace Yorunami.Client;

/// <summary>Where a log entry came from, a call a line. Ask while the entry is being written.</summary>
internal static class LogTrace
{
    public const string Indent = "  ";

    private static readonly Type[] Messengers = [typeof(Host), typeof(EngineLog), typeof(Log)];

    public static string Of(LogEntry entry, int mostCalls = 12)
    {
        var calls = entry.Exception is { } error
            ? new StackTrace(error, fNeedFileInfo: true).GetFrames()
            : new StackTrace().GetFrames().SkipWhile(call => OwnerOf(call) != typeof(Host)).SkipWhile(IsMessenger);
        return string.Join('\n', calls.Take(mostCalls).Select(LineOf));
    }

    private static Type? OwnerOf(StackFrame call) => call.GetMethod()?.DeclaringType;

    private static bool IsMessenger(StackFrame call) => Messengers.Contains(OwnerOf(call));

    private static string LineOf(StackFrame call)
    {
        var place = call.GetFileName() is { } file ? $"  {Path.GetFileName(file)}:{call.GetFileLineNumber()}" : "";
        var owner =
            OwnerOf(call) is { IsNested: true } nested ? $"{nested.DeclaringType!.Name}.{nested.Name}" : OwnerOf(call)?.Name;
        return $"{Indent}{owner}.{call.GetMethod()?.Name}{place}";
    }
}
