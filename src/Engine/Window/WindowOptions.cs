namespace Yorunami.Engine;

public sealed record WindowOptions(string Title)
{
    /// <summary>In pixels. Unless set: the screen's size, or twice that on a monitor with room for it.</summary>
    public Vector2? Size { get; init; }

    /// <summary>The path of a built-in sprite for the title bar and the task list.</summary>
    public string? Icon { get; init; }

    public bool HasSound { get; init; } = true;

    /// <summary>Off only for measuring: much movement is per frame and would run too fast.</summary>
    public bool KeepsFrameRate { get; init; } = true;
}
