namespace Yorunami.Engine;

/// <summary>
/// The parts of a pose that can't be blended, such as the face: there is nothing between two of them.
/// </summary>
/// <param name="LevelF">Where the front arm is drawn: −1 behind the trunk, 0 in front of it, 1 in front of the head.</param>
/// <param name="ToeB">The direction of the back foot: 1 forwards, −1 backwards.</param>
internal readonly record struct PoseChoices(string Face, string HandF, string HandB, int LevelF, int LevelB, int ToeB)
{
    public const string NormalFace = "normal";

    public static readonly PoseChoices Default = new(NormalFace, "hand-fist", "hand-fist", LevelF: -1, LevelB: 0, ToeB: 1);
}
