namespace Yorunami.Client;

public static partial class GameUtilTool
{
    private const char Mask = '*';
    private const string ignoreChars = " ";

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
        var masked = NgWords().Aggregate(Prepared(strIn), (text, word) => rePlaceStr(word, text));
        return lowerToNormal(strIn, restoreStr(masked, getSymbolList(strIn)));
    }

    private static string Prepared(string text) => string.Concat(text.ToLowerInvariant().Where(c => !ignoreChars.Contains(c)));

    /// <summary>The places of the ignored characters, from the left.</summary>
    private static IEnumerable<(int Index, char Item)> getSymbolList(string strIn) =>
        strIn.Index().Where(symbol => ignoreChars.Contains(symbol.Item));

    private static string rePlaceStr(string strKey, string strIn) => strIn.Replace(strKey, new string(Mask, strKey.Length));

    private static string restoreStr(string strIn, IEnumerable<(int Index, char Item)> allSymbolList)
    {
        foreach (var (place, symbol) in allSymbolList)
        {
            var isInsideMask = place > 0 && place < strIn.Length && strIn[place - 1] == Mask && strIn[place] == Mask;
            strIn = strIn.Insert(place, $"{(isInsideMask ? Mask : symbol)}");
        }
        return strIn;
    }

    private static string lowerToNormal(string strIn, string strLower) =>
        string.Concat(strIn.Zip(strLower, (typed, lower) => lower == Mask ? Mask : typed));

    private static IEnumerable<string> NgWords() => (MasterDataManage.GetMasterDataList<MNgWord>() ?? [])
        .SelectMany(record => Prepared(record.words).Split('#', StringSplitOptions.RemoveEmptyEntries));
}
