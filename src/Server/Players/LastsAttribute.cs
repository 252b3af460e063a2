using System.Reflection;

namespace Yorunami.Server;

/// <summary>
/// Marks a feature's state that belongs to a period, so that each day, week or month has an object of its own. A new period
/// therefore deletes nothing, and if the clock is set back, the earlier period's state is found as it was.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class LastsAttribute(Period period) : Attribute
{
    /// <summary>The period of each state that has this attribute, by the state's key in the document.</summary>
    public static Dictionary<string, Period> All { get; } = typeof(LastsAttribute).Assembly.GetTypes()
        .Where(type => PeriodOf(type) is not null).ToDictionary(StoredAttribute.KeyOf, type => PeriodOf(type)!.Value);

    /// <summary>The period that a state lasts, or null for a state that a player has for good.</summary>
    public static Period? PeriodOf<T>() => Cache<T>.Period;

    private static Period? PeriodOf(Type type) => type.GetCustomAttribute<LastsAttribute>()?.Length;

    private Period Length => period;

    private static class Cache<T>
    {
        public static Period? Period { get; } = PeriodOf(typeof(T));
    }
}
