namespace Yorunami.Engine;

public sealed record WindowOptions(string Title)
{
    /// <summary>
    /// The window's size in pixels. If it isn't set, that is the screen's size, or twice that on a large monitor.
    /// </summary>
    public Vector2? Size { get; init; }

    /// <summary>The path of a built-in sprite for the title bar and the task list.</summary>
    public string? Icon { get; init; }

    public bool HasSound { get; init; } = true;

    /// <summary>
    /// Whether the window shows 60 frames a second at most. Off only for measuring: some things move by a fixed distance in each
    /// frame, and would be too fast.
    /// </summary>
    public bool KeepsFrameRate { get; init; } = true;
}
