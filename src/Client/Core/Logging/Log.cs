namespace Yorunami.Client;

/// <summary>Writes to the game's log. Each call writes a coloured line with any number of values.</summary>
public static class Log
{
    public const string colorStr = "<color=#00ffff>{0}</color>";

    private static readonly PerHost<bool> Debug = new();

    public static ref bool isDebug => ref Debug.Value;

    public static void LogInfo(params object?[] values) => EngineLog.Info(GetStrFromArgs(values));

    public static void Warning(params object?[] values)
    {
        if (isDebug) EngineLog.Warning(GetStrFromArgs(values));
    }

    public static void Err(params object?[] values) => EngineLog.Error(GetStrFromArgs(values));

    /// <param name="values">Null if a log method was called with null as its only value.</param>
    public static string GetStrFromArgs(object?[]? values) =>
        string.Format(colorStr, string.Concat((values ?? [null]).Select(value => $"{value ?? "null"}, ")));
}
