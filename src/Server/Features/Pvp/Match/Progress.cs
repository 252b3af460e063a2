namespace Yorunami.Server;

internal enum Progress
{
    Loading,
    Ready,

    /// <summary>The battle has ended on that client.</summary>
    Finished,

    /// <summary>The client has gone. Only the next command shows that this was before the battle's end.</summary>
    Gone,

    /// <summary>Before its end. Nobody returns.</summary>
    Left,
}
