namespace Yorunami.Server;

internal enum Progress
{
    Loading,
    Ready,

    /// <summary>The battle has ended on that client.</summary>
    Finished,

    /// <summary>Before its end. Nobody returns.</summary>
    Left,
}
