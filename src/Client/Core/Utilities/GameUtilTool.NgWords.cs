namespace Yorunami.Client;

public static partial class GameUtilTool
{
    private const char Mask = ForbiddenWords.Mask;

    /// <summary>Whether the text holds a forbidden word.</summary>
    public static bool hasSensitiveWord(string strIn)
    {
        var found = NgWords().FindIn(strIn) is not null;

        // The text itself stays out of the log: passwords are checked here too.
        EngineLog.Info("hasSensitive:" + found);
        return found;
    }

    /// <summary>The text with every forbidden word masked, together with the blanks inside and between such words.</summary>
    public static string clearSensitiveWord(string strIn)
    {
        var masked = NgWords().MaskIn(ForbiddenWords.Prepared(strIn));
        return lowerToNormal(strIn, restoreBlanks(masked, strIn));
    }

    private static string restoreBlanks(string masked, string strIn)
    {
        foreach (var (place, _) in strIn.Index().Where(letter => letter.Item == ' '))
        {
            var isInsideMask = place > 0 && place < masked.Length && masked[place - 1] == Mask && masked[place] == Mask;
            masked = masked.Insert(place, $"{(isInsideMask ? Mask : ' ')}");
        }
        return masked;
    }

    private static string lowerToNormal(string strIn, string strLower) =>
        string.Concat(strIn.Zip(strLower, (typed, lower) => lower == Mask ? Mask : typed));

    private static ForbiddenWords NgWords() =>
        new((MasterDataManage.GetMasterDataList<MNgWord>() ?? []).Select(record => record.words));
}
