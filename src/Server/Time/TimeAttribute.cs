using System.Reflection;

namespace Yorunami.Server;

/// <summary>Every number of a player's document that may be as large as a time says what it is.</summary>
[AttributeUsage(AttributeTargets.Property)]
internal sealed class TimeAttribute(TimeKind kind) : Attribute
{
    public static TimeKind? KindOf(PropertyInfo property) => property.GetCustomAttribute<TimeAttribute>()?.Kind;

    private TimeKind Kind => kind;
}
