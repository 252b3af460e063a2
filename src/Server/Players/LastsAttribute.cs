using System.Reflection;

namespace Yorunami.Server;

/// <summary>
/// A feature's state that belongs to a period: each day, week or month has one of its own. So no turn of the calendar ends
/// any of them, and a clock that is set back finds the earlier one as it was.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class LastsAttribute(Period period) : Attribute
{
    /// <summary>By the states' keys in the document.</summary>
    public static Dictionary<string, Period> All { get; } = typeof(LastsAttribute).Assembly.GetTypes()
        .Where(type => PeriodOf(type) is not null).ToDictionary(StoredAttribute.KeyOf, type => PeriodOf(type)!.Value);

    /// <summary>None for a state that a player has for good.</summary>
    public static Period? PeriodOf<T>() => Of<T>.Period;

    private static Period? PeriodOf(Type type) => type.GetCustomAttribute<LastsAttribute>()?.Length;

    private Period Length => period;

    private static class Of<T>
    {
        public static Period? Period { get; } = PeriodOf(typeof(T));
    }
}
