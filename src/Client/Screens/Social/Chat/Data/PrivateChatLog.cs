namespace Yorunami.Client;

/// <summary>Which private line was seen last. The preference is the whole device's, so it holds only a digest.</summary>
public static class PrivateChatLog
{
    private const string Key = "PrivateChatLog";

    /// <summary>The caller saves the preferences, once for all the lines that it shows.</summary>
    public static void Note(ChatItemInfo line) => Preferences.SetText(Key, DigestOf(line));

    /// <summary>How many lines of the history are newer than the one seen last; all of them if none has ever been seen.</summary>
    public static int UnseenAmong(List<ChatItemInfo> newestFirst)
    {
        if (!Preferences.Has(Key)) return newestFirst.Count;
        var seen = Preferences.GetText(Key);
        return Math.Max(newestFirst.FindLastIndex(line => DigestOf(line) == seen), 0);
    }

    public static bool AreSame(ChatItemInfo line, ChatItemInfo other) =>
        (line.playerName, line.content, line.creatTime) == (other.playerName, other.content, other.creatTime);

    private static string DigestOf(ChatItemInfo line) => FileManage.SHA1($"{line.playerName}-{line.content}-{line.creatTime}");
}
