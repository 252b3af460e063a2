namespace Yorunami.TestHost;

// What a player's hands do. Controls are named as in Fingers.
public sealed partial class Journey
{
    private const int MostSwipes = 200, ShortestSwipe = 40;
    private const double SecondsToLook = 0.7;

    /// <summary>
    /// Every tap is a double click with so many seconds in between, but on what steps on with each press or is sent by the
    /// second.
    /// </summary>
    public double? DoubleClickSeconds { get; set; }

    /// <summary>Taps the control as soon as a finger could: it is on top, at rest, and enabled.</summary>
    public void Tap(string name, int times = 1) => TapAt(WaitForControl(name), times);

    /// <summary>As with a mouse: the second click comes when what the first has opened can already be there.</summary>
    public void DoubleClick(string name, double pause = 0.2)
    {
        Tap(name);
        Wait(pause);
        TapAgain();
    }

    /// <summary>Taps the one of many cells that is meant, after swiping its list to it.</summary>
    public void Tap(Component cell) => Tap(() => cell, cell.Owner.Path);

    /// <summary>The same in a list that may be built anew meanwhile.</summary>
    public void Tap(Func<Component?> find, string what)
    {
        var (cell, point) = (default(SceneObject)!, default(Vector2?));
        for (var swipe = 0; swipe < MostSwipes; swipe++)
        {
            WaitUntil(IsAtRest, what: $"{what}, at rest and uncovered");
            if (cell.IsActive && Fingers.CanReach(cell))
            {
                TapAt(point!.Value);
                return;
            }

            SwipeTowards(point!.Value, cell.GetInParents<ScrollArea>()!);
        }

        throw Failure($"No swipe brings {what} within reach");

        bool IsAtRest() => (cell = find()?.Owner!) != null && point == (point = cell.Transform.ScreenRect.Centre)
            && Fingers.CanReach(cell.GetInParents<ScrollArea>()?.Owner ?? cell);
    }

    /// <summary>Taps a control that can be reached now, even while it moves.</summary>
    public void TapAtOnce(string name) => TapAt(Fingers.PointOn(name) ?? throw Failure($"No control '{name}' can be tapped"));

    /// <summary>
    /// Taps a point of the screen, counted from its lower left. The hand comes from elsewhere, like that of whoever has looked.
    /// </summary>
    public void TapAt(Vector2 point, int times = 1)
    {
        ReachFor(point);
        var tapped = Input.ReceiverAt<IClickHandler>(point);
        var stepsOn = tapped?.Get<Control>() is MyButtonSettingText or { TakesEveryPress: true } || tapped?.Get<StampControl>() != null;
        for (var tap = 0; tap < times; tap++) TapAgain();
        if (stepsOn || DoubleClickSeconds is not { } pause) return;
        Wait(pause);
        TapAgain();
    }

    /// <summary>Taps once more, with the hand at rest.</summary>
    public void TapAgain()
    {
        InputFeed.Press();
        InputFeed.Release();
        Host.StepFrames(3);
    }

    /// <summary>Taps again and again, with the hand at rest.</summary>
    public void ClickOn(int times, double pause, Func<bool>? until = null)
    {
        for (var click = 0; click < times && until?.Invoke() != true; click++)
        {
            Wait(pause);
            TapAgain();
        }
    }

    /// <summary>Holds a control down, and looks before letting go.</summary>
    public void Hold(string name, Action? look = null, double seconds = 1)
    {
        ReachFor(WaitForControl(name));
        HoldAgain(look, seconds);
    }

    /// <summary>Holds what is there, with the hand at rest.</summary>
    public void HoldAgain(Action? look = null, double seconds = 1)
    {
        InputFeed.Press();
        Wait(seconds);
        look?.Invoke();
        InputFeed.Release();
        Host.StepFrames(3);
    }

    /// <summary>Drags a control by so much; up is positive.</summary>
    /// <param name="flings">The finger lifts while it still moves.</param>
    public void Drag(string name, Vector2 by, bool flings = false)
    {
        var start = WaitForControl(name);
        Drag(start, start + by, flings);
    }

    /// <inheritdoc cref="Drag(string, Vector2, bool)"/>
    public void Drag(Vector2 from, Vector2 to, bool flings = false)
    {
        const int Frames = 12, FramesAtRest = 15;
        InputFeed.MovePointer(from);
        InputFeed.Press();
        Host.StepFrames(2);
        for (var frame = 1; frame <= Frames; frame++)
        {
            InputFeed.MovePointer(Vector2.Lerp(from, to, (float)frame / Frames));
            Host.Step();
        }
        if (!flings) Host.StepFrames(FramesAtRest);
        InputFeed.Release();
        Host.StepFrames(3);
    }

    /// <summary>Swipes through the lists within reach, to their end and back, until the control can be tapped.</summary>
    public void ScrollTo(string name) => ScrollUntil(() => CanTap(name), $"a control '{name}'");

    /// <summary>Swipes through the lists within reach, to their end and back, until something has come into sight.</summary>
    public void ScrollUntil(Func<bool> isThere, string what)
    {
        WaitUntil(() => isThere() || Fingers.Lists().Any(), what: $"a list that may hold {what}");
        foreach (var list in Fingers.Lists().ToList())
            if (SwipeUntil(isThere, list, towardsEnd: true) || SwipeUntil(isThere, list, towardsEnd: false)) return;
        if (!isThere()) throw Failure($"No list holds {what}");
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

    /// <summary>Like somebody who has seen what there is to leave.</summary>
    public void PressBack()
    {
        Host.RunUntil(() => SceneConstant.changePageLoading is not { Owner.IsActive: true }, frames: 240);
        Wait(SecondsToLook);
        Press(Key.Escape);
    }

    public void Press(Key key)
    {
        InputFeed.PressKey(key);
        Host.StepFrames(2);
        InputFeed.ReleaseKey(key);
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
        WaitUntil(() => IsAsked(key), what: $"the box '{key}'");
        Wait(0.3);
    }

    /// <summary>Whether the message box on the screen has the text of that key.</summary>
    public bool IsAsked(string key) => !MessageBoxManage.IsNUll && MessageBoxManage.GetInstance().showData is { } box
        && box.msg.Contains(LanguageManager.Get(key).Split('{')[0]);

    public bool CanTap(string name) => Fingers.PointOn(name) != null;

    /// <summary>Waits until a finger could tap the control, and says where.</summary>
    public Vector2 WaitForControl(string name)
    {
        Vector2? point = null;
        WaitUntil(() => point == (point = Fingers.PointOn(name)) && point != null,
            what: $"a control '{name}' that can be tapped");
        return point!.Value;
    }

    private void ReachFor(Vector2 point)
    {
        InputFeed.MovePointer(point + new Vector2(100));
        Host.Step();
        InputFeed.MovePointer(point);
    }

    private void SwipeTowards(Vector2 point, ScrollArea list)
    {
        var window = (list.Viewport ?? list.Transform).ScreenRect;
        var way = Vector2.Clamp((window.Centre - point) / 2, window.Size * -0.4f, window.Size * 0.4f)
            * (list.Vertical ? Vector2.UnitY : Vector2.UnitX);

        // What lies in the middle is only covered for now, and so short a swipe would be a tap.
        if (way.Length() < ShortestSwipe / 2) Wait(0.2);
        else Drag(window.Centre - way, window.Centre + way);
    }

    private bool SwipeUntil(Func<bool> isThere, ScrollArea list, bool towardsEnd)
    {
        var window = (list.Viewport ?? list.Transform).ScreenRect;
        var way = window.Size * (list.Vertical ? Vector2.UnitY : -Vector2.UnitX) * (towardsEnd ? 0.25f : -0.25f);
        for (var swipe = 0; swipe < MostSwipes && !isThere(); swipe++)
        {
            Drag(window.Centre - way, window.Centre + way);
            var passed = list.Vertical ? 1 - list.Value.Y : list.Value.X;
            if (towardsEnd ? passed < 0.999 : passed > 0.001) continue;
            Wait(0.5);
            break;
        }
        return isThere();
    }
}
