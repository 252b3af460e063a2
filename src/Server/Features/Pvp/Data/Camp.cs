namespace Yorunami.Server;

/// <summary>The two camps that compete in each week's matches of two against two.</summary>
internal enum Camp
{
    /// <summary>The player hasn't chosen a camp, or camps don't matter.</summary>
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

    /// <summary>Whether players of two camps can fight side by side.</summary>
    public static bool GoesWith(this Camp camp, Camp other) => camp == other || camp == Camp.None || other == Camp.None;
}
