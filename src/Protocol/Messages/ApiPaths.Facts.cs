using System.Collections.Frozen;
using System.Reflection;

namespace Yorunami.Protocol;

// What both ends have to know of a path. Replies pair with requests by order alone: a reply too many would shift all later ones.
public static partial class ApiPaths
{
    private static readonly FrozenSet<string> Unanswered = PathsWith<UnansweredAttribute>(_ => true).ToFrozenSet();

    private static readonly FrozenSet<string> OnChat = PathsWith<CarriedByAttribute>(by => by.Kind == ConnectionKind.Chat)
        .ToFrozenSet();

    private static readonly FrozenSet<string> OnPvp = PathsWith<CarriedByAttribute>(by => by.Kind == ConnectionKind.Pvp)
        .ToFrozenSet();

    public static bool IsAnswered(string path) => !Unanswered.Contains(path);

    /// <summary>The connection that carries it.</summary>
    public static ConnectionKind ConnectionOf(string path) =>
        OnChat.Contains(path) ? ConnectionKind.Chat : OnPvp.Contains(path) ? ConnectionKind.Pvp : ConnectionKind.Main;

    private static IEnumerable<string> PathsWith<T>(Predicate<T> fits) where T : Attribute =>
        from field in typeof(ApiPaths).GetFields()
        where field.GetCustomAttribute<T>() is { } mark && fits(mark)
        select (string)field.GetValue(null)!;

    /// <summary>The server acts on it, and says nothing.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    private sealed class UnansweredAttribute : Attribute;

    /// <summary>For a path that doesn't belong to the main connection.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    private sealed class CarriedByAttribute(ConnectionKind kind) : Attribute
    {
        public ConnectionKind Kind => kind;
    }
}
