using System.Reflection;

namespace Yorunami.Server;

/// <summary>
/// Says whether a stored number is a time, and of which kind. Every number in a player's document that may grow as large as a
/// time has this attribute.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
internal sealed class TimeAttribute(TimeKind kind) : Attribute
{
    public static TimeKind? KindOf(PropertyInfo property) => property.GetCustomAttribute<TimeAttribute>()?.Kind;

    private TimeKind Kind => kind;
}
