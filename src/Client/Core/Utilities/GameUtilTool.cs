using System.Globalization;

namespace Yorunami.Client;

/// <summary>Small jobs that every screen has. This part writes times, numbers and colours.</summary>
public static partial class GameUtilTool
{
    /// <summary>"12:34", and from one hour on "001:02:05".</summary>
    public static string getTimebySecound(int secound)
    {
        var (sign, hours, minutes, seconds) = SplitTime(secound);
        return hours == 0 ? $"{sign}{minutes:00}:{seconds:00}" : $"{sign}0{hours:00}:{minutes:00}:{seconds:00}";
    }

    /// <summary>"01:02" in hours and minutes, or "01:02:05" with seconds.</summary>
    public static string GetTimebySecoundToTime(int secound, bool exSecound)
    {
        var (sign, hours, minutes, seconds) = SplitTime(secound);
        return exSecound ? $"{sign}{hours:00}:{minutes:00}:{seconds:00}" : $"{sign}{hours:00}:{minutes:00}";
    }

    public static string NumberThreeSprite(int number) => number.ToString("#,0", CultureInfo.InvariantCulture);

    /// <summary>An amount as it stands beside a picture: "×1,000".</summary>
    public static string Times(int count) => "×" + NumberThreeSprite(count);

    public static Color getColorBy16(string str) => Color.Parse("#" + str.Replace("#", ""));

    public static Color getColorgGray() => getColorBy16("#C8C8C8FF");

    private static (string Sign, long Hours, long Minutes, long Seconds) SplitTime(int secound)
    {
        var length = Math.Abs((long)secound);
        return (secound < 0 ? "-" : "", length / 3600, length / 60 % 60, length % 60);
    }
}
