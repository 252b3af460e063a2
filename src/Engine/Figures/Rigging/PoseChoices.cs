namespace Yorunami.Engine;

/// <summary>
/// What a pose chooses rather than blends. An arm's level: −1 behind the trunk, 0 before it, 1 before the head.
/// </summary>
internal readonly record struct PoseChoices(string Face, string HandF, string HandB, int LevelF, int LevelB, int ToeB)
{
    public const string NormalFace = "normal";

    public static readonly PoseChoices Default = new(NormalFace, "hand-fist", "hand-fist", LevelF: -1, LevelB: 0, ToeB: 1);
}
