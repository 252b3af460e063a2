/*
 * Turns a Clip element into an AnimationClip when the first copy of the template is filled, and
 * hands the same clip to later copies. MadeWith goes through the child elements, each under its
 * own fault guard, and sorts them into tracks, events and transitions. Reading tracks also
 * collects the key times, from which the clip's length follows if none is written. It needs the
 * real objects of a copy, because written X and Y distances are added to their anchored positions.
 */
using System.Xml.Linq;

namespace Yorunami.Engine;

/// <summary>
/// Reads a Clip element. It holds tracks with keys such as "0.5: 100 OutQuad", events, and transitions to other clips.
/// </summary>
internal sealed class ClipPlan(ObjectPlan owner, Template template, XElement element)
{
    public const string Tag = "Clip";

    /// <summary>
    /// Null until MadeWith has got through once.
    /// </summary>
    private AnimationClip? clip;

    public string Name { get; } = element.Required("name");
    public Origin Origin => Origin.Of(template, element);

    /// <summary>
    /// The clip that the element describes. All copies of the template share it. The written distances are added to the objects'
    /// places, which are the same in each copy.
    /// </summary>
    public AnimationClip MadeWith(SceneObject[] anyCopy, Faults faults)
    {
        if (clip is not null) return clip;
        List<ClipTrack> tracks = [];
        List<ClipEvent> events = [];
        List<ClipTransition> transitions = [];
        // The 0 keeps Max from failing on a clip without keys or events, which then gets length 0.
        List<float> keyTimes = [0];
        foreach (var child in element.Elements())
        {
            faults.Guard(Origin.Of(template, child), () =>
            {
                // ReadTracks runs lazily. AddRange runs it to its end here, inside the guard, so
                // its exceptions belong to this child and keyTimes is filled before the length is
                // worked out.
                if (child.Name == "Event") events.Add(ReadEvent(child));
                else if (child.Name == "Next") transitions.Add(ReadTransition(child));
                else tracks.AddRange(ReadTracks(child, anyCopy, keyTimes));
            });
        }

        var lastTime = keyTimes.Concat(events.Select(each => each.Time)).Max();
        // A written length wins even if it is shorter than the last key. Without one, keys up to
        // 0.5 and an event at 0.8 give 0.8.
        var length = (float?)element.Attribute("length") ?? lastTime;
        var loop = (bool?)element.Attribute("loop") ?? false;
        clip = new AnimationClip(Name, length, loop, tracks, events) { Transitions = transitions };
        return clip;
    }

    private ClipTransition ReadTransition(XElement written)
    {
        // A state is named after the clip that it plays.
        var next = new ClipTransition(written.Required("state"), AtOnce: (bool?)written.Attribute("atOnce") ?? false);
        // This is checked when a copy is made, not when the plan is constructed, so a clip can
        // lead to one written further down.
        if (!owner.Clips.ContainsKey(next.State))
            throw new FormatException($"'{owner.Name}' has no clip '{next.State}'");
        // "Mode = 3" gives the parameter "Mode" and the value 3. Without "when", the transition
        // has no condition.
        return ((string?)written.Attribute("when"))?.Split('=', StringSplitOptions.TrimEntries) switch
        {
            null => next,
            [var parameter, var value] => next with { Parameter = parameter, Value = PlainValues.Parse<int>(value) },
            _ => throw new FormatException("write a condition as 'Name=3'"),
        };
    }

    private ClipEvent ReadEvent(XElement written)
    {
        var call = written.Required("call");
        // Only the name is checked, on the owner's own components; private and inherited methods
        // count too.
        if (!owner.Components.Exists(component => Handler.MethodsOf(component.Type, call).Any()))
            throw new FormatException($"no component of '{owner.Name}' has a method '{call}'");
        return new ClipEvent(PlainValues.Parse<float>(written.Required("time")), call, (string?)written.Attribute("text"));
    }

    private IEnumerable<ClipTrack> ReadTracks(XElement track, SceneObject[] copy, List<float> keyTimes)
    {
        if (track.Name != "Track") throw new FormatException("a clip holds only Track, Event and Next");
        var target = owner.RequiredBelow((string?)track.Attribute("path") ?? ".");
        // The written path may skip levels, but the track gets the full one. If "Icon" lies in
        // "Row" below the owner, the path is "Row/Icon"; for the owner itself it is empty.
        var steps = target.SelfAndAncestors().TakeWhile(plan => plan != owner).Reverse();
        var path = string.Join('/', steps.Select(plan => plan.Name));
        // With an own place of (5, -20), an X key of 100 becomes 105 and a Y key of 10 becomes
        // -30, since y is turned round.
        var ownPlace = copy[target.Index].Transform.AnchoredPosition;
        foreach (var attribute in track.Attributes().Where(attribute => attribute.Name != "path"))
        {
            // Each attribute other than "path" must name a ClipProperty, in any case of letters,
            // and gives a track of its own.
            var property = PlainValues.Parse<ClipProperty>(attribute.Name.LocalName);
            // The list is made at once because the keys are gone through twice, for their times
            // and in the track.
            var keys = attribute.Value.Split(',').Select(key => ReadKey(key, property, ownPlace)).ToList();
            keyTimes.AddRange(keys.Select(key => key.Time));
            yield return new ClipTrack(path, property, keys);
        }
    }

    private static ClipKey ReadKey(string key, ClipProperty property, Vector2 ownPlace)
    {
        // The colon counts as a blank, so "0.5: 100 OutQuad" gives three words. A value must
        // therefore be a single word, and an empty key, as after a trailing comma, is refused.
        if (PlainValues.Words(key.Replace(':', ' ')) is not [var time, var value, .. var ease])
            throw new FormatException($"'{key.Trim()}' is no key: write 'time: value' and perhaps an ease");
        var eased = ease is [var named] ? PlainValues.Parse<Ease>(named) : Ease.Linear;
        return new ClipKey(PlainValues.Parse<float>(time), ReadValue(value, property, ownPlace), eased);
    }

    // A place is written as a distance from the object's own place. In templates, y points down.
    private static Vector4 ReadValue(string text, ClipProperty property, Vector2 ownPlace) => property switch
    {
        ClipProperty.Color => ReadColor(text),
        ClipProperty.Active => new Vector4(PlainValues.Parse<bool>(text) ? 1 : 0),
        ClipProperty.X => new Vector4(ownPlace.X + PlainValues.Parse<float>(text)),
        ClipProperty.Y => new Vector4(ownPlace.Y - PlainValues.Parse<float>(text)),
        _ => new Vector4(PlainValues.Parse<float>(text)),
    };

    /// <summary>
    /// The channels go into X, Y, Z and W. Any spelling of a colour without blanks or commas works,
    /// such as "shadow/40".
    /// </summary>
    private static Vector4 ReadColor(string text)
    {
        var color = PlainValues.Parse<Color>(text);
        return new Vector4(color.R, color.G, color.B, color.A);
    }
}
