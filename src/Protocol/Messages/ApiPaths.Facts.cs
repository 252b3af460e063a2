using System.Collections.Frozen;
using System.Reflection;

namespace Yorunami.Protocol;

// What both ends have to know of a path. Replies pair with requests by order alone: a reply too many would shift all later ones.
public static partial class ApiPaths
{
    private static readonly FrozenSet<string> Unanswered = PathsWith<UnansweredAttribute>();
    private static readonly FrozenSet<string> OnChat = PathsWith<OnChatAttribute>();

    public static bool IsAnswered(string path) => !Unanswered.Contains(path);

    /// <summary>The connection that carries it. "/pvp/" and "/Pvp/" belong to the main one.</summary>
    public static ConnectionKind ConnectionOf(string path) =>
        OnChat.Contains(path) ? ConnectionKind.Chat
        : path.StartsWith("/PVP/", StringComparison.Ordinal) ? ConnectionKind.Pvp
        : ConnectionKind.Main;

    private static FrozenSet<string> PathsWith<T>() where T : Attribute => typeof(ApiPaths).GetFields()
        .Where(path => path.GetCustomAttribute<T>() is not null).Select(path => (string)path.GetValue(null)!).ToFrozenSet();

    /// <summary>The server acts on it, and says nothing.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    private sealed class UnansweredAttribute : Attribute;

    /// <summary>The chat connection carries it.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    private sealed class OnChatAttribute : Attribute;
}
