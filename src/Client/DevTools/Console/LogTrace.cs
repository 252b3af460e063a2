using System.Diagnostics;

namespace Yorunami.Client;

internal static class LogTrace
{
    public const string Indent = "  ";

    private static readonly Type[] Loggers = [typeof(Host), typeof(EngineLog), typeof(Log)];

    /// <summary>
    /// The calls that have led to an entry, or to its exception. Each has a line, and the last call comes first. For an entry
    /// without an exception, this method has to be called while the entry is being logged. Only the calls of an exception are
    /// told with their file and line.
    /// </summary>
    public static string Of(LogEntry entry, int mostCalls = 12)
    {
        var calls = entry.Exception is { } error
            ? new StackTrace(error, fNeedFileInfo: true).GetFrames()
            : CallsBeforeLogging(new StackTrace().GetFrames());
        return string.Join('\n', calls.Take(mostCalls).Select(LineOf));
    }

    // The stack begins with this class and the methods that have called it. Then come the loggers, and Host is the first of them.
    // All of these calls are left out.
    private static IEnumerable<StackFrame> CallsBeforeLogging(StackFrame[] stack) =>
        stack.SkipWhile(call => OwnerOf(call) != typeof(Host)).SkipWhile(call => Loggers.Contains(OwnerOf(call)));

    private static Type? OwnerOf(StackFrame call) => call.GetMethod()?.DeclaringType;

    private static string LineOf(StackFrame call)
    {
        var place = call.GetFileName() is { } file ? $"  {Path.GetFileName(file)}:{call.GetFileLineNumber()}" : "";
        var type = OwnerOf(call);
        var owner = type is { IsNested: true } ? $"{type.DeclaringType!.Name}.{type.Name}" : type?.Name;
        return $"{Indent}{owner}.{call.GetMethod()?.Name}{place}";
    }
}
