using System.Text.Json.Nodes;
using static Yorunami.Engine.PoseField;

namespace Yorunami.Engine;

/// <summary>The skeleton of all heroes, and the clips that heroes and creatures share.</summary>
public sealed class Rig : Asset, IAssetKind<Rig>
{
    // The game asks for some clips by other names than the rig has.
    private static readonly Dictionary<string, string> SecondNames =
        new() { ["Stand"] = "Idle", ["Onattacked"] = "Hit", ["Stun"] = "Dizzy" };

    private static readonly Dictionary<string, PoseField[]> LaggingFields = new()
    {
        ["lean"] = [Lean],
        ["turn"] = [Turn],
        ["head"] = [HeadAngle, HeadX, HeadY],
        ["arm"] = [ArmFAngle, ArmFReach, ArmBAngle, ArmBReach],
        ["hand"] = [HandFTurn, HandBTurn],
    };

    private readonly Dictionary<string, Pose> poses;
    private readonly Dictionary<string, FigureClip> clips;

    public Rig(RigLayout layout)
    {
        Layout = layout;
        poses = layout.Poses.ToDictionary(pose => pose.Key, pose => new Pose().With(pose.Value));
        clips = layout.Clips.ToDictionary(clip => clip.Key, clip => new FigureClip(clip.Key, clip.Value, poses));
        Clips = [.. clips.Values];
        Points = layout.Points.ToDictionary(point => point.Key, point => PointOf(point.Value));
        foreach (var (name, seconds) in layout.Lag)
            foreach (var field in LaggingFields[name]) LagSecondsByField[(int)field] = seconds;
    }

    public static string Extension => ".rig";

    public IReadOnlyList<Clip> Clips { get; }

    internal RigLayout Layout { get; }

    internal float[] LagSecondsByField { get; } = new float[Pose.FieldCount];

    internal Dictionary<string, (string Bone, Vector2 At)> Points { get; }

    public static Rig Read(AssetSource source) => new(ArtJson.Read<RigLayout>(source.Bytes));

    internal FigureClip? FindClip(string name) => clips.GetValueOrDefault(ClipNameOf(name));

    internal static string ClipNameOf(string name) => SecondNames.GetValueOrDefault(name, name);

    internal Dictionary<string, FigureClip> ClipsFor(Manner manner)
    {
        var own = new Dictionary<string, Pose>(poses);
        foreach (var (name, fields) in manner.Poses) own[name] = poses.GetValueOrDefault(name, new Pose()).With(fields);
        return Layout.Clips.ToDictionary(
            clip => clip.Key, clip => new FigureClip(clip.Key, HabitFor(clip.Key, manner) ?? clip.Value, own));
    }

    // Null if the figure plays the clip like the others.
    private JsonObject? HabitFor(string clip, Manner manner)
    {
        if (!manner.Clips.TryGetValue(clip, out var name)) return null;
        if (Layout.Habits.TryGetValue(name, out var habit)) return habit;

        // The figure may have been downloaded, and be newer than the rig, which came with the program.
        EngineLog.Error($"The rig knows no habit '{name}' for the clip '{clip}'.");
        return null;
    }

    // ["armF"] is the end of that limb, and ["head", 300, 250] a place on the canvas that moves with that bone.
    private static (string, Vector2) PointOf(JsonArray entry) =>
        ((string)entry[0]!, entry.Count > 2 ? new Vector2((float)entry[1]!, (float)entry[2]!) : default);
}
