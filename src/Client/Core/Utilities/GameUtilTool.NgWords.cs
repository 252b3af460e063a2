namespace Yorunami.Client;

public static partial class GameUtilTool
{
    private const char Mask = ForbiddenWords.Mask;

    public static bool hasSensitiveWord(string strIn)
    {
        var found = NgWords().FindIn(strIn) is not null;

        // The text itself isn't logged, since passwords are checked here too.
        EngineLog.Info("hasSensitive:" + found);
        return found;
    }

    /// <summary>The text with all forbidden words masked. Blanks inside of such words and between them are masked too.</summary>
    public static string clearSensitiveWord(string strIn)
    {
        var lowerWithoutBlanks = ForbiddenWords.LowerWithoutBlanks(strIn);
        var masked = NgWords().MaskIn(lowerWithoutBlanks);
        var maskedWithBlanks = restoreBlanks(masked, strIn);
        return lowerToNormal(strIn, maskedWithBlanks);
    }

    private static string restoreBlanks(string masked, string strIn)
    {
        foreach (var (place, _) in strIn.Index().Where(letter => letter.Item == ' '))
        {
            var isInsideMask = place > 0 && place < masked.Length && masked[place - 1] == Mask && masked[place] == Mask;
            var blank = isInsideMask ? Mask : ' ';
            masked = masked.Insert(place, $"{blank}");
        }
        return masked;
    }

    // The original text, with those letters masked that are masked in its lower-case copy.
    private static string lowerToNormal(string strIn, string strLower) =>
        string.Concat(strIn.Zip(strLower, (typed, lower) => lower == Mask ? Mask : typed));

    private static ForbiddenWords NgWords() =>
        new((MasterDataManage.GetMasterDataList<MNgWord>() ?? []).Select(record => record.words));
}
