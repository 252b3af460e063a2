namespace Yorunami.Server;

internal enum Camp
{
    None = -1,
    Red = 0,
    White = 1,
}

internal static class CampExtensions
{
    public static Camp Opposite(this Camp camp) => camp switch
    {
        Camp.Red => Camp.White,
        Camp.White => Camp.Red,
        _ => Camp.None,
    };

    /// <summary>Who is in no camp goes with both.</summary>
    public static bool GoesWith(this Camp camp, Camp other) => camp == other || camp == Camp.None || other == Camp.None;
}
