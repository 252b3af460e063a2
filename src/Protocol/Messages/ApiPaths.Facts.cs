using System.Collections.Frozen;
using System.Reflection;

namespace Yorunami.Protocol;

// Which connection carries a request, and whether it is answered. Replies belong to requests only by their order. So if client
// and server disagreed about whether a request is answered, the client would match all later replies with the wrong requests.
public static partial class ApiPaths
{
    private static readonly FrozenSet<string> Unanswered = PathsWith<UnansweredAttribute>();
    private static readonly FrozenSet<string> OnChat = PathsWith<OnChatAttribute>();

    public static bool IsAnswered(string path) => !Unanswered.Contains(path);

    public static ConnectionKind ConnectionOf(string path)
    {
        if (OnChat.Contains(path)) return ConnectionKind.Chat;
        return path.StartsWith("/PVP/", StringComparison.Ordinal) ? ConnectionKind.Pvp : ConnectionKind.Main;
    }

    private static FrozenSet<string> PathsWith<T>() where T : Attribute => typeof(ApiPaths).GetFields()
        .Where(path => path.GetCustomAttribute<T>() is not null).Select(path => (string)path.GetValue(null)!).ToFrozenSet();

    [AttributeUsage(AttributeTargets.Field)]
    private sealed class UnansweredAttribute : Attribute;

    [AttributeUsage(AttributeTargets.Field)]
    private sealed class OnChatAttribute : Attribute;
}
