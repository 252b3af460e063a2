namespace Yorunami.ServerRig;

/// <summary>A run at full length, as <c>./check --long</c> makes it. Others set YORUNAMI_LONG to 1.</summary>
public static class LongRun
{
    public static bool IsOn { get; } = Environment.GetEnvironmentVariable("YORUNAMI_LONG") == "1";
}
