namespace Yorunami.TestHost;

/// <summary>
/// Finds what a finger can reach. "okBtn" is an object of that name; "box/okBtn" one anywhere below a "box"; "list/=ミナモ"
/// the control that bears this text; "cell#3" the third of those that can be reached, in reading order.
/// </summary>
public static class Fingers
{
    /// <summary>Of several that match, the one drawn last.</summary>
    public static Vector2? PointOn(string name)
    {
        var (steps, number) = Parse(name);
        var points = Named(steps[^1]).Where(thing => steps[..^1].All(thing.Path.Split('/').Contains))
            .Where(thing => steps[^1].StartsWith('=') ? IsLabelOfAControl(thing) : CanReach(thing))
            .Select(thing => (Vector2?)CentreOf(thing));
        return number is null
            ? points.LastOrDefault()
            : points.OrderByDescending(point => MathF.Round(point!.Value.Y)).ThenBy(point => point!.Value.X)
                .ElementAtOrDefault(number.Value - 1);
    }

    /// <summary>It is on top at its centre, and enabled.</summary>
    public static bool CanReach(SceneObject thing) => thing.Get<Control>() is not { Interactable: false }
        && Input.GraphicAt(CentreOf(thing))?.Owner.IsWithin(thing) == true;

    /// <summary>What lies beyond the screen can't be tapped, and no overlay covers it there.</summary>
    public static IEnumerable<SceneObject> Controls() => Active<IClickHandler>().OfType<Component>()
        .Select(control => control.Owner).Where(control => Screen.Rect.Contains(CentreOf(control)) && CanReach(control));

    /// <summary>The lists that can be scrolled, the largest first.</summary>
    public static IEnumerable<ScrollArea> Lists() => Active<ScrollArea>()
        .Where(list => list.Content != null && CanReach(list.Owner))
        .Where(list => list.Vertical ? list.Content!.Height > WindowOf(list).Height : list.Content!.Width > WindowOf(list).Width)
        .OrderByDescending(list => WindowOf(list).Width * WindowOf(list).Height);

    /// <summary>The components of the active objects, in tree order.</summary>
    public static IEnumerable<T> Active<T>() where T : class =>
        Scenes.Roots.Where(root => root.IsActive).SelectMany(root => root.GetAllInTree<T>());

    private static (string[] Steps, int? Number) Parse(string name)
    {
        int? number = null;
        if (name.LastIndexOf('#') is > 0 and var mark && int.TryParse(name.AsSpan(mark + 1), out var parsed))
            (name, number) = (name[..mark], parsed);

        // A text may hold a slash itself.
        var parts = name.Split('=', 2);
        var steps = parts[0].Split('/');
        if (parts is [_, var text]) steps[^1] = "=" + text;
        return (steps, number);
    }

    private static List<SceneObject> Named(string name)
    {
        if (name is ['=', .. var words]) return [.. Active<Text>().Where(text => text.Value == words).Select(text => text.Owner)];
        List<SceneObject> found = [];
        foreach (var root in Scenes.Roots) Search(root);
        return found;

        void Search(SceneObject thing)
        {
            if (!thing.ActiveSelf) return;
            if (thing.Name == name) found.Add(thing);
            foreach (var child in thing.Children) Search(child);
        }
    }

    private static bool IsLabelOfAControl(SceneObject label) =>
        (Input.ReceiverAt<IClickHandler>(CentreOf(label)) ?? Input.ReceiverAt<IPressHandler>(CentreOf(label))) is { } control
        && control.Get<Control>() is not { Interactable: false }
        && (label.IsWithin(control) || control.Parent == label.Parent);

    private static Vector2 CentreOf(SceneObject thing) => thing.Transform.ScreenRect.Centre;

    private static Transform WindowOf(ScrollArea list) => list.Viewport ?? list.Transform;
}
