namespace Yorunami.TestHost;

// What a player's hands do.
public sealed partial class Journey
{
    /// <summary>Taps the control whose path ends so, as soon as a finger could: it is on top, at rest, and enabled.</summary>
    public void Tap(string name, int times = 1)
    {
        Vector2? point = null;
        WaitUntil(() => point == (point = Reachable(name)) && point != null, what: $"a control '{name}' that can be tapped");
        for (var tap = 0; tap < times; tap++) TapAt(point!.Value);
    }

    /// <summary>Taps a control that can be reached now, even while it moves.</summary>
    public void TapAtOnce(string name) => TapAt(Reachable(name) ?? throw Failure($"No control '{name}' can be tapped"));

    /// <summary>Taps a point of the screen, counted from its lower left.</summary>
    public void TapAt(Vector2 point)
    {
        InputFeed.Tap(point);
        Host.StepFrames(3);
    }

    /// <summary>Puts the text in the place of a field's own.</summary>
    public void Type(string field, string text)
    {
        Tap(field);
        All<InputField>().Single(input => input.IsFocused).SelectAll();
        InputFeed.TapKey(Key.Backspace);
        InputFeed.Type(text);
        Host.StepFrames(2);
    }

    public void PressBack()
    {
        InputFeed.PressKey(Key.Escape);
        Host.StepFrames(2);
        InputFeed.ReleaseKey(Key.Escape);
        Host.StepFrames(2);
    }

    /// <summary>Waits for the message box with the text of a language key, and presses one of its buttons.</summary>
    public void Answer(string key, string button = "enterBtn")
    {
        WaitForBox(key);
        Tap("MessageBox/" + button);
    }

    public void WaitForBox(string key)
    {
        WaitUntil(() => !MessageBoxManage.IsNUll && MessageBoxManage.GetInstance().showData is { } box
            && box.msg.StartsWith(LanguageManager.Get(key).Split('{')[0]), what: $"the box '{key}'");
        Wait(0.3);
    }

    public bool CanTap(string name) => Reachable(name) != null;

    // "a/b" is an object b anywhere below an object a.
    private Vector2? Reachable(string name)
    {
        var steps = name.Split('/');
        return All<Component>().Select(component => component.Owner).Distinct()
            .Where(thing => thing.Name == steps[^1] && steps[..^1].All(thing.Path.Split('/').Contains))
            .Where(IsWithinReach).Select(thing => (Vector2?)thing.Transform.ScreenRect.Centre).LastOrDefault();
    }

    internal static bool IsWithinReach(SceneObject thing) => thing.Get<Control>() is not { Interactable: false }
        && Input.GraphicAt(thing.Transform.ScreenRect.Centre)?.Owner.IsWithin(thing) == true;
}
