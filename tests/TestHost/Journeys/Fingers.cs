namespace Yorunami.TestHost;

/// <summary>
/// Finds the objects on the screen that a finger can reach. "okBtn" is an object of that name, "box/okBtn" one anywhere below a
/// "box", "list/=ミナモ" the control below a "list" that bears this text, and "cell#3" the third "cell" that can be reached, in
/// reading order.
/// </summary>
public static class Fingers
{
    /// <summary>
    /// The point on the screen where the object with this name can be tapped, or null if none can. Of several objects, the one
    /// drawn last counts.
    /// </summary>
    public static Vector2? PointOn(string name)
    {
        var (steps, number) = Parse(name);
        var isText = steps[^1].StartsWith('=');
        var points = Named(steps[^1])
            .Where(thing => steps[..^1].All(thing.Path.Split('/').Contains))
            .Where(thing => isText ? IsLabelOfAControl(thing) : CanReach(thing))
            .Select(thing => (Vector2?)CentreOf(thing));
        if (number is null) return points.LastOrDefault();

        var inReadingOrder = points.OrderByDescending(point => MathF.Round(point!.Value.Y)).ThenBy(point => point!.Value.X);
        return inReadingOrder.ElementAtOrDefault(number.Value - 1);
    }

    /// <summary>Whether the object is enabled, and nothing covers its centre.</summary>
    public static bool CanReach(SceneObject thing) => thing.Get<Control>() is not { Interactable: false }
        && Input.GraphicAt(CentreOf(thing))?.Owner.IsWithin(thing) == true;

    /// <summary>All controls that can be tapped now.</summary>
    public static IEnumerable<SceneObject> Controls() =>
        Active<IClickHandler>().OfType<Component>().Select(control => control.Owner).Where(IsOnScreen).Where(CanReach);

    /// <summary>The lists that can be scrolled, the largest first.</summary>
    public static IEnumerable<ScrollArea> Lists() => Active<ScrollArea>()
        .Where(list => list.Content != null && CanReach(list.Owner))
        .Where(HasMoreThanItShows)
        .OrderByDescending(list => WindowOf(list).Width * WindowOf(list).Height);

    /// <summary>The components of the active objects, in tree order.</summary>
    public static IEnumerable<T> Active<T>() where T : class =>
        Scenes.Roots.Where(root => root.IsActive).SelectMany(root => root.GetAllInTree<T>());

    private static (string[] Steps, int? Number) Parse(string name)
    {
        int? number = null;
        var mark = name.LastIndexOf('#');
        if (mark > 0 && int.TryParse(name.AsSpan(mark + 1), out var parsed))
        {
            number = parsed;
            name = name[..mark];
        }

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

    private static bool IsLabelOfAControl(SceneObject label)
    {
        var control = Input.ReceiverAt<IClickHandler>(CentreOf(label)) ?? Input.ReceiverAt<IPressHandler>(CentreOf(label));
        if (control is null || control.Get<Control>() is { Interactable: false }) return false;

        return label.IsWithin(control) || control.Parent == label.Parent;
    }

    // No overlay covers what lies beyond the screen, but no finger gets there either.
    private static bool IsOnScreen(SceneObject thing) => Screen.Rect.Contains(CentreOf(thing));

    private static Vector2 CentreOf(SceneObject thing) => thing.Transform.ScreenRect.Centre;

    private static bool HasMoreThanItShows(ScrollArea list)
    {
        var window = WindowOf(list);
        return list.Vertical ? list.Content!.Height > window.Height : list.Content!.Width > window.Width;
    }

    private static Transform WindowOf(ScrollArea list) => list.Viewport ?? list.Transform;
}
