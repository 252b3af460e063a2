using System.Globalization;

namespace Yorunami.Client;

public static partial class GameUtilTool
{
    /// <summary>
    /// Writes a number of seconds as minutes and seconds ("12:34"). From an hour on, the text begins with the hours in three
    /// digits ("001:02:05").
    /// </summary>
    public static string getTimebySecound(int secound)
    {
        var (sign, hours, minutes, seconds) = SplitTime(secound);
        return hours == 0 ? $"{sign}{minutes:00}:{seconds:00}" : $"{sign}0{hours:00}:{minutes:00}:{seconds:00}";
    }

    /// <summary>
    /// Writes a number of seconds as hours and minutes ("01:02"). If <paramref name="exSecound"/> is true, the text also has the
    /// seconds ("01:02:05").
    /// </summary>
    public static string GetTimebySecoundToTime(int secound, bool exSecound)
    {
        var (sign, hours, minutes, seconds) = SplitTime(secound);
        return exSecound ? $"{sign}{hours:00}:{minutes:00}:{seconds:00}" : $"{sign}{hours:00}:{minutes:00}";
    }

    /// <summary>Writes a number with commas between the thousands, such as "1,000".</summary>
    public static string NumberThreeSprite(int number) => number.ToString("#,0", CultureInfo.InvariantCulture);

    /// <summary>Writes an amount that stands beside a picture, such as "×1,000".</summary>
    public static string Times(int count) => "×" + NumberThreeSprite(count);

    public static Color getColorBy16(string str) => Color.Parse("#" + str.Replace("#", ""));

    public static Color getColorgGray() => getColorBy16("#C8C8C8FF");

    private static (string Sign, long Hours, long Minutes, long Seconds) SplitTime(int secound)
    {
        var sign = secound < 0 ? "-" : "";
        var length = Math.Abs((long)secound);
        return (sign, length / 3600, length / 60 % 60, length % 60);
    }
}
