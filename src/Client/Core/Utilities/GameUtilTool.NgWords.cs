namespace Yorunami.Client;

public static partial class GameUtilTool
{
    private const char Mask = '*';

    /// <summary>Whether the text holds a forbidden word, whatever its letter case and however it is spaced out.</summary>
    public static bool hasSensitiveWord(string strIn)
    {
        var prepared = Prepared(strIn);
        var found = NgWords().Any(word => prepared.Contains(word, StringComparison.Ordinal));

        // The text itself stays out of the log: passwords are checked here too.
        EngineLog.Info("hasSensitive:" + found);
        return found;
    }

    /// <summary>The text with every forbidden word masked, together with the blanks inside and between such words.</summary>
    public static string clearSensitiveWord(string strIn)
    {
        var masked = NgWords().Aggregate(Prepared(strIn), (text, word) => text.Replace(word, new string(Mask, word.Length)));
        var result = strIn.ToCharArray();
        for (int i = 0, next = 0; i < result.Length; i++)
        {
            var isMasked = result[i] == ' '
                ? i > 0 && result[i - 1] == Mask && next < masked.Length && masked[next] == Mask
                : masked[next++] == Mask;
            if (isMasked) result[i] = Mask;
        }
        return new string(result);
    }

    private static string Prepared(string text) => text.ToLowerInvariant().Replace(" ", "");

    private static IEnumerable<string> NgWords() => (MasterDataManage.GetMasterDataList<MNgWord>() ?? [])
        .SelectMany(record => Prepared(record.words).Split('#', StringSplitOptions.RemoveEmptyEntries));
}
