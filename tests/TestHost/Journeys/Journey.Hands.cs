namespace Yorunami.TestHost;

// What a player's hands do. Controls are named as in Fingers.
public sealed partial class Journey
{
    private const int MostSwipes = 200, ShortestSwipe = 40;
    private const double SecondsToLook = 0.7;

    /// <summary>
    /// The seconds between the two clicks if every tap is to be a double click, or null. Controls for which each press counts are
    /// still tapped once.
    /// </summary>
    public double? DoubleClickSeconds { get; set; }

    /// <summary>Taps the control as soon as a finger could: it is on top, at rest, and enabled.</summary>
    public void Tap(string name, int times = 1) => TapAt(WaitForControl(name), times);

    /// <summary>
    /// Clicks twice, as with a mouse. By default the second click comes so late that it can meet what the first one has opened.
    /// </summary>
    public void DoubleClick(string name, double pause = 0.2)
    {
        Tap(name);
        Wait(pause);
        TapAgain();
    }

    /// <summary>Swipes a list until this cell of it can be reached, and taps the cell.</summary>
    public void Tap(Component cell) => Tap(() => cell, cell.Owner.Path);

    /// <summary>Swipes a list until a cell of it can be reached, and taps the cell.</summary>
    /// <param name="find">Finds the cell. It is called again and again, because the list may be built anew meanwhile.</param>
    public void Tap(Func<Component?> find, string what)
    {
        for (var swipe = 0; swipe < MostSwipes; swipe++)
        {
            var (cell, point) = WaitUntilAtRest(find, what);
            if (cell.IsActive && Fingers.CanReach(cell))
            {
                TapAt(point);
                return;
            }

            SwipeTowards(point, cell.GetInParents<ScrollArea>()!);
        }

        throw Failure($"No swipe brings {what} within reach");
    }

    /// <summary>Taps a control that can be reached now, even while it moves.</summary>
    public void TapAtOnce(string name) => TapAt(Fingers.PointOn(name) ?? throw Failure($"No control '{name}' can be tapped"));

    /// <summary>
    /// Taps a point of the screen, counted from its lower left. The pointer comes from elsewhere, like that of a player who has
    /// looked at the screen first.
    /// </summary>
    public void TapAt(Vector2 point, int times = 1)
    {
        ReachFor(point);
        var countsEveryPress = CountsEveryPress(Input.ReceiverAt<IClickHandler>(point));
        for (var tap = 0; tap < times; tap++) TapAgain();
        if (countsEveryPress || DoubleClickSeconds is not { } pause) return;

        Wait(pause);
        TapAgain();
    }

    /// <summary>Taps once more at the same place, without moving the pointer.</summary>
    public void TapAgain()
    {
        InputFeed.Press();
        InputFeed.Release();
        Host.StepFrames(3);
    }

    /// <summary>Taps again and again at the same place, without moving the pointer.</summary>
    /// <param name="times">The largest number of taps.</param>
    /// <param name="pause">The seconds before each tap.</param>
    /// <param name="until">Ends the tapping early once this holds.</param>
    public void ClickOn(int times, double pause, Func<bool>? until = null)
    {
        for (var click = 0; click < times && until?.Invoke() != true; click++)
        {
            Wait(pause);
            TapAgain();
        }
    }

    /// <summary>Holds a control down for some seconds.</summary>
    /// <param name="look">Runs just before the control is let go.</param>
    public void Hold(string name, Action? look = null, double seconds = 1)
    {
        ReachFor(WaitForControl(name));
        HoldAgain(look, seconds);
    }

    /// <summary>Presses and holds at the same place as before, without moving the pointer.</summary>
    /// <param name="look">Runs just before the press ends.</param>
    public void HoldAgain(Action? look = null, double seconds = 1)
    {
        InputFeed.Press();
        Wait(seconds);
        look?.Invoke();
        InputFeed.Release();
        Host.StepFrames(3);
    }

    /// <summary>Drags a control by this distance. Upwards is positive.</summary>
    /// <param name="flings">Whether the finger lifts while it still moves.</param>
    public void Drag(string name, Vector2 by, bool flings = false)
    {
        var start = WaitForControl(name);
        Drag(start, start + by, flings);
    }

    /// <summary>Drags from one point of the screen to another.</summary>
    /// <param name="flings">Whether the finger lifts while it still moves.</param>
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

    /// <summary>Swipes through the lists within reach, to their end and back, until the condition holds.</summary>
    /// <param name="what">What is looked for, for the failure's message.</param>
    public void ScrollUntil(Func<bool> isThere, string what)
    {
        WaitUntil(() => isThere() || Fingers.Lists().Any(), what: $"a list that may hold {what}");
        foreach (var list in Fingers.Lists().ToList())
        {
            SwipeUntil(isThere, list, towardsEnd: true);
            SwipeUntil(isThere, list, towardsEnd: false);
            if (isThere()) return;
        }

        if (!isThere()) throw Failure($"No list holds {what}");
    }

    /// <summary>Replaces the text of an input field.</summary>
    public void Type(string field, string text)
    {
        Tap(field);
        All<InputField>().Single(input => input.IsFocused).SelectAll();
        InputFeed.TapKey(Key.Backspace);
        InputFeed.Type(text);
        Host.StepFrames(2);
    }

    /// <summary>Presses Esc, after a short look at the screen that it closes.</summary>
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

    /// <summary>Whether a message box is on the screen that has the text of this language key.</summary>
    public bool IsAsked(string key) => !MessageBoxManage.IsNUll && MessageBoxManage.GetInstance().showData is { } box
        && box.msg.Contains(LanguageManager.Get(key).Split('{')[0]);

    public bool CanTap(string name) => Fingers.PointOn(name) != null;

    /// <summary>Waits until the control is at rest and can be tapped, and returns its place on the screen.</summary>
    public Vector2 WaitForControl(string name)
    {
        Vector2? point = null;
        WaitUntil(() =>
        {
            var lastPoint = point;
            point = Fingers.PointOn(name);
            return point != null && point == lastPoint;
        }, what: $"a control '{name}' that can be tapped");
        return point!.Value;
    }

    // A stepper, a phrase of the chat, which the second tap sends, and a stamp.
    private static bool CountsEveryPress(SceneObject? tapped) =>
        tapped?.Get<Control>() is MyButtonSettingText or { TakesEveryPress: true } || tapped?.Get<StampControl>() != null;

    // A cell is at rest when it hasn't moved since the last frame.
    private (SceneObject Cell, Vector2 Point) WaitUntilAtRest(Func<Component?> find, string what)
    {
        SceneObject? cell = null;
        Vector2? point = null;
        WaitUntil(() =>
        {
            cell = find()?.Owner;
            if (cell == null) return false;

            var lastPoint = point;
            point = cell.Transform.ScreenRect.Centre;
            return point == lastPoint && Fingers.CanReach(cell.GetInParents<ScrollArea>()?.Owner ?? cell);
        }, what: $"{what}, at rest and uncovered");
        return (cell!, point!.Value);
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

        // A cell in the middle of the list is only covered for a moment. Besides, so short a swipe would count as a tap.
        if (way.Length() < ShortestSwipe / 2) Wait(0.2);
        else Drag(window.Centre - way, window.Centre + way);
    }

    private void SwipeUntil(Func<bool> isThere, ScrollArea list, bool towardsEnd)
    {
        var window = (list.Viewport ?? list.Transform).ScreenRect;
        var way = window.Size * (list.Vertical ? Vector2.UnitY : -Vector2.UnitX) * (towardsEnd ? 0.25f : -0.25f);
        for (var swipe = 0; swipe < MostSwipes && !isThere(); swipe++)
        {
            Drag(window.Centre - way, window.Centre + way);
            var passed = list.Vertical ? 1 - list.Value.Y : list.Value.X;
            var hasArrived = towardsEnd ? passed >= 0.999 : passed <= 0.001;
            if (!hasArrived) continue;

            Wait(0.5);
            return;
        }
    }
}
