using System.Text.Json.Nodes;

namespace Yorunami.Engine;

internal sealed class Pose
{
    public const int FieldCount = (int)PoseField.Fade + 1;

    // The fields by the names that key frames in a rig's file use. If a key frame has several numbers under a name, they are the
    // values of this field and of the next fields.
    private static readonly Dictionary<string, PoseField> FieldsByName = new()
    {
        ["body"] = PoseField.BodyX, ["yaw"] = PoseField.Yaw, ["tilt"] = PoseField.Tilt, ["squash"] = PoseField.Squash,
        ["skew"] = PoseField.Skew, ["hip"] = PoseField.HipX, ["lean"] = PoseField.Lean, ["puff"] = PoseField.Puff,
        ["head"] = PoseField.HeadAngle, ["turn"] = PoseField.Turn, ["nod"] = PoseField.Nod,
        ["armF"] = PoseField.ArmFAngle, ["armB"] = PoseField.ArmBAngle, ["footF"] = PoseField.FootFX,
        ["footB"] = PoseField.FootBX, ["elbowF"] = PoseField.ElbowF, ["elbowB"] = PoseField.ElbowB,
        ["kneeF"] = PoseField.KneeF, ["kneeB"] = PoseField.KneeB, ["prop"] = PoseField.Prop, ["seat"] = PoseField.Seat,
        ["white"] = PoseField.White, ["fade"] = PoseField.Fade,
    };

    private readonly float[] values = new float[FieldCount];

    public Pose()
    {
        // Unless a key frame says otherwise, the figure is fully visible, which is a Fade of 1. Its arms are stretched, and its
        // joints bend to their usual side.
        this[PoseField.Fade] = this[PoseField.ArmFReach] = this[PoseField.ArmBReach] = 1;
        this[PoseField.ElbowF] = this[PoseField.ElbowB] = this[PoseField.KneeF] = this[PoseField.KneeB] = 1;
    }

    public PoseChoices Choices { get; set; } = PoseChoices.Default;

    public ref float this[PoseField field] => ref values[(int)field];

    public float Radians(PoseField field) => float.DegreesToRadians(this[field]);

    public void CopyFrom(Pose other)
    {
        other.values.CopyTo(values, 0);
        Choices = other.Choices;
    }

    /// <param name="share">1 leaves this pose as it is, and 0 makes it the same as the earlier one.</param>
    public void BlendFrom(Pose earlier, float share)
    {
        for (var i = 0; i < FieldCount; i++) values[i] = float.Lerp(earlier.values[i], values[i], share);
    }

    public Pose With(JsonObject keyFrame)
    {
        var pose = new Pose();
        pose.CopyFrom(this);
        foreach (var (name, value) in keyFrame)
        {
            // These three entries tell the clip when and how it reaches the key frame, and from which pose the key frame starts.
            if (name is "t" or "ease" or "pose" || value == null) continue;
            if (name == "add") pose.Add(value.AsObject());
            else if (FieldsByName.TryGetValue(name, out var first)) pose.Set(first, value);
            else pose.Choices = Choose(pose.Choices, name, value);
        }
        return pose;
    }

    private void Set(PoseField first, JsonNode value)
    {
        var numbers = NumbersOf(value);
        for (var i = 0; i < numbers.Length; i++) this[first + i] = numbers[i];
    }

    private void Add(JsonObject changes)
    {
        foreach (var (name, value) in changes)
        {
            var first = FieldsByName[name];
            var numbers = NumbersOf(value!);
            for (var i = 0; i < numbers.Length; i++) this[first + i] += numbers[i];
        }
    }

    private static float[] NumbersOf(JsonNode value) =>
        value is JsonArray numbers ? [.. numbers.Select(number => (float)number!)] : [(float)value];

    private static PoseChoices Choose(PoseChoices choices, string name, JsonNode value) => name switch
    {
        "face" => choices with { Face = (string)value! },
        "handF" => choices with { HandF = $"hand-{value}" },
        "handB" => choices with { HandB = $"hand-{value}" },
        "levelF" => choices with { LevelF = (int)value },
        "levelB" => choices with { LevelB = (int)value },
        "toeB" => choices with { ToeB = (int)value },
        _ => throw new InvalidDataException($"a pose has no field '{name}'"),
    };
}
