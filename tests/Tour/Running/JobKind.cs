namespace Yorunami.Tour;

internal enum JobKind
{
    /// <summary>Tries the cases of <see cref="ScreenCases"/> at a stop.</summary>
    Screen,

    /// <summary>Tries the cases of <see cref="RequestCases"/> at a stop.</summary>
    Requests,

    /// <summary>Leaves a stop's pictures.</summary>
    Pictures,

    /// <summary>Plays two players through hours of failures.</summary>
    Ordeal,
}
