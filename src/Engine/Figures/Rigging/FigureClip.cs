using System.Text.Json.Nodes;

namespace Yorunami.Engine;

/// <summary>A movement of heroes and creatures. It has poses at certain times, and events between them.</summary>
internal sealed class FigureClip : Clip
{
    private const float DefaultBlend = 0.1f;

    private readonly List<Key> keys = [];

    public FigureClip(string name, JsonObject clip, Dictionary<string, Pose> poses)
        : base(name, (float)clip["length"]!, (bool?)clip["loop"] ?? false, (clip["events"]?.AsArray() ?? []).Select(EventOf))
    {
        SecondsToBlendIn = (float?)clip["blend"] ?? DefaultBlend;

        // A key that names no pose starts from the one before, and the clip's first key from the pose of a figure ready to fight.
        var pose = poses["guard"];
        foreach (var key in clip["keys"]!.AsArray().Select(key => key!.AsObject()))
        {
            if ((string?)key["pose"] is { } start) pose = poses[start];
            pose = pose.With(key);

            var curve = Enum.Parse<Curve>((string?)key["ease"] ?? "soft", ignoreCase: true);
            keys.Add(new Key((float)key["t"]!, curve, pose));
        }
        if (keys.Count < 2) throw new InvalidDataException($"the clip {name} needs two keys");
    }

    private enum Curve { Soft, Line, In, Out, Back, Flow }

    public float SecondsToBlendIn { get; }

    public static float Smooth(float u) => u * u * (3 - 2 * u);

    /// <param name="lags">
    /// How many seconds each field is behind the clip. The body leads, and arms and head follow it.
    /// </param>
    public void Sample(float time, float[] lags, Pose pose)
    {
        for (var field = 0; field < Pose.FieldCount; field++)
            pose[(PoseField)field] = ValueAt(Wrap(time - lags[field]), (PoseField)field);
        pose.Choices = LatestKey(Wrap(time)).Pose.Choices;
    }

    private static ClipEvent EventOf(JsonNode? entry) => new((float)entry![0]!, (string)entry[1]!);

    private float Wrap(float time) => Loop ? time - Length * MathF.Floor(time / Length) : Math.Clamp(time, 0, Length);

    private Key LatestKey(float time) => time >= keys[^1].Time ? keys[^1] : keys[IndexBefore(time)];

    // Never the clip's last key, so that another one always follows.
    private int IndexBefore(float time)
    {
        var index = 0;
        while (index < keys.Count - 2 && time >= keys[index + 1].Time) index++;
        return index;
    }

    private float ValueAt(float time, PoseField field)
    {
        var index = IndexBefore(time);
        var from = keys[index];
        var to = keys[index + 1];
        var u = Math.Clamp((time - from.Time) / (to.Time - from.Time), 0, 1);
        if (to.Curve == Curve.Flow) return Flow(index, field, u);
        var rest = 1 - u;
        var share = to.Curve switch
        {
            Curve.Line => u,
            Curve.In => u * u * u,
            Curve.Out => 1 - rest * rest * rest,

            // Goes beyond the key by a tenth of the way, and then back to it.
            Curve.Back => 1 - 2.7f * rest * rest * rest + 1.7f * rest * rest,
            _ => Smooth(u),
        };
        return float.Lerp(from.Pose[field], to.Pose[field], share);
    }

    // A value on a smooth curve through the keys (a cubic Hermite spline), for a movement that doesn't stop at each key.
    private float Flow(int index, PoseField field, float u)
    {
        var span = keys[index + 1].Time - keys[index].Time;
        float u2 = u * u, u3 = u2 * u;
        return float.Lerp(keys[index].Pose[field], keys[index + 1].Pose[field], Smooth(u))
            + (u3 - 2 * u2 + u) * span * Slope(index, field)
            + (u3 - u2) * span * Slope(index + 1, field);
    }

    private float Slope(int index, PoseField field)
    {
        var before = index > 0 ? keys[index - 1] : BeforeFirstKey();
        var after = index < keys.Count - 1 ? keys[index + 1] : AfterLastKey();
        return (after.Pose[field] - before.Pose[field]) / (after.Time - before.Time);
    }

    private Key BeforeFirstKey()
    {
        // In a loop, the first key is the same moment as the last key of the pass before. The key before that moment is keys[^2].
        if (Loop) return keys[^2] with { Time = keys[^2].Time - Length };

        // Otherwise the first pose is repeated. It comes as long before the start as keys[1] comes after the start.
        return keys[0] with { Time = -keys[1].Time };
    }

    private Key AfterLastKey()
    {
        if (Loop) return keys[1] with { Time = keys[1].Time + Length };
        return keys[^1] with { Time = 2 * Length - keys[^2].Time };
    }

    private readonly record struct Key(float Time, Curve Curve, Pose Pose);
}
