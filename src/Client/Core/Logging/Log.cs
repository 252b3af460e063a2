namespace Yorunami.Client;

/// <summary>The game's log: any number of values become one coloured line.</summary>
public static class Log
{
    public const string colorStr = "<color=#00ffff>{0}</color>";

    private static readonly PerHost<bool> Debug = new();

    /// <summary>Warnings are written only in debug mode.</summary>
    public static ref bool isDebug => ref Debug.Value;

    public static void LogInfo(params object?[] values) => EngineLog.Info(GetStrFromArgs(values));

    public static void Warning(params object?[] values)
    {
        if (isDebug) EngineLog.Warning(GetStrFromArgs(values));
    }

    public static void Err(params object?[] values) => EngineLog.Error(GetStrFromArgs(values));

    public static string GetStrFromArgs(object?[]? values) =>
        string.Format(colorStr, string.Concat((values ?? [null]).Select(value => $"{value ?? "null"}, ")));
}
