namespace Yorunami.ServerRig;

/// <summary>
/// Tells whether the tests run at full length, as with <c>./check --long</c>. In other runs, setting YORUNAMI_LONG to 1 does it.
/// </summary>
public static class LongRun
{
    public static bool IsOn { get; } = Environment.GetEnvironmentVariable("YORUNAMI_LONG") == "1";
}
