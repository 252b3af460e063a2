using System.Text.RegularExpressions;

namespace Yorunami.Play.Tests;

/// <summary>
/// What a player does without thinking, in one run of the program: reads scenes, pages and notices when they come, follows
/// a guide's finger, and finds the way home by the buttons on the screen.
/// </summary>
internal sealed partial class Thumb
{
    private const double ReadingSeconds = 1.5, LongestGuide = 240, LongestTutorial = 1800;
    private const int MostTapsToHome = 60, MostAttempts = 4;
    private const string RaidAwardsRead = "AwardListView(Clone)/ok";

    private readonly Chronicle chronicle;
    private readonly HashSet<string> screensSeen = [];

    // The message box on the screen, or null, and since when it has been there.
    private (MessageBoxData? Box, double Since) notice;

    // The controls that were tapped since the player left home, or "" at home.
    private string place = "";

    public Thumb(Journey game, Chronicle chronicle)
    {
        Game = game;
        this.chronicle = chronicle;
        game.ReadsScenes = true;
        game.Meanwhile = Attend;
        game.EveryFrame(WatchTheBox);
    }

    public Journey Game { get; }

    private static bool IsGuided => NoReturnSendServiceAPI.isLoginSuccess && TutorialViewController.Inst.curLogic is not null;

    private static string? Scene => NovraManager.Instance is { IsPlaying: true } story ? story.Engine.Label : null;

    private static bool ShowsPages => NoReturnSendServiceAPI.isLoginSuccess
        && TutorialViewController.Inst.view?.Owner.GetInTree<TutorialGuideView>() is { isOpen: true, okBtn.Enabled: true };

    private static MessageBoxData? Box => MessageBoxManage.IsNUll ? null : MessageBoxManage.GetInstance().showData;

    private bool IsHome => !IsGuided && Box is null && Ways.IsHome(Game);

    // Whether a notice has been up for long enough. Questions are left to the steps that have led to them.
    private bool HasReadANotice
    {
        get
        {
            var isNotice = Box is { type: not (MessageBoxType.Ordinary or MessageBoxType.MultiButton) };
            return isNotice && Box == notice.Box && Clock.RealTime > notice.Since + ReadingSeconds
                && Game.CanTap("MessageBox/enterBtn");
        }
    }

    private bool HasToRead => Scene is not null || ShowsPages || HasReadANotice;

    public void Tap(params string[] names) => Array.ForEach(names, name => Game.Tap(name));

    /// <summary>Goes home and taps these controls one after the other, unless the player is already where they lead.</summary>
    public void Go(params string[] way)
    {
        if (place == string.Join(' ', way)) return;
        GoHome();
        Tap(way);
        place = string.Join(' ', way);
    }

    public void GoHome() => Insist(() =>
    {
        place = "";
        for (var tap = 0; tap < MostTapsToHome; tap++)
        {
            WaitForHomeOrAWayOut();
            LookTheScreenOver();
            var way = IsHome ? null : WayOut();
            if (way != null) Game.TapAt(way.Transform.ScreenRect.Centre);
            var wasHome = IsHome;
            Game.Wait(0.4);
            if (wasHome && IsHome) return;
        }

        throw Game.Failure("No button leads home");
    });

    public void FollowTheTutorial()
    {
        // The tutorial leaves no other way than its own, so there is nothing from which it could lead the player away.
        Game.Meanwhile = null;
        Follow(() => TutorialViewController.isTutorial, LongestTutorial);
        Game.Meanwhile = Attend;
    }

    /// <summary>Takes the steps, and begins them again whenever a guide has led the player elsewhere.</summary>
    public void Insist(Action steps)
    {
        for (var attempt = 0; attempt < MostAttempts; attempt++)
        {
            try
            {
                steps();
                return;
            }
            catch (LedAway)
            {
                place = "";
            }
        }

        throw Game.Failure("The guides never let go");
    }

    /// <summary>Waits until there is such a component on the screen.</summary>
    public T Spot<T>(Func<T, bool> isIt) where T : class
    {
        Game.WaitUntil(() => Game.All<T>().Any(isIt), what: $"the wanted {typeof(T).Name}");
        return Game.All<T>().First(isIt);
    }

    /// <summary>Scrolls to a cell of a list, and taps it.</summary>
    /// <param name="part">Returns the part of the cell that is tapped. Without it, the cell itself is.</param>
    public void Pick<T>(Func<T, bool> isIt, Func<T, Component>? part = null) where T : Component
    {
        var what = $"the wanted {typeof(T).Name}";

        // The list gets two seconds to fill.
        for (var wait = 0; wait < 10 && Find() == null; wait++) Game.Wait(0.2);

        // A long list has no cells for what is out of sight.
        Game.ScrollUntil(() => Find() != null, what);
        Game.Tap(Find, what);

        Component? Find()
        {
            var cell = Game.All<T>().FirstOrDefault(isIt);
            return cell is null || part is null ? cell : part(cell);
        }
    }

    public void Pick(UnitListBase list, int unitId)
    {
        Game.WaitUntil(() => !list.IsBuilding);
        Pick<UnitItem>(icon => icon.unitId == unitId && icon.Owner.IsWithin(list.Owner));
    }

    // The button that leads on towards home, or null if none can be tapped now.
    private static SceneObject? WayOut()
    {
        if (Ways.IsBusy || IsGuided || Box is not null) return null;
        return Fingers.Controls().LastOrDefault(control => LeadsOn().IsMatch(control.Path));
    }

    [GeneratedRegex("""
        ( close | closeBtn | backBtn | zoomOutBtn | homeBtn | myPageBtn | /(btn)?x  # leave a screen
        | /(ok | okAlone | okBtn | endBtn | keepBtn | Panel_2 | \w+Anima)            # go on from a result
        | PVPRWEndRewardUI/.*enterBtn )$
        """, RegexOptions.IgnoreCase | RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex LeadsOn();

    private void WatchTheBox()
    {
        if (Box != notice.Box) notice = (Box, Clock.RealTime);
    }

    private void WaitForHomeOrAWayOut()
    {
        SceneObject? way = null;
        Game.WaitUntil(IsThere, what: "home, or a button that leads on");

        // A button has to be found twice in a row, because screens still change while they open.
        bool IsThere()
        {
            if (IsHome) return true;

            var last = way;
            way = WayOut();
            return way != null && way == last;
        }
    }

    // Demands that a new screen looks sound. The tour's cases do the same, but only with prepared players.
    private void LookTheScreenOver()
    {
        var isNew = screensSeen.Add(string.Join(' ', Game.All<GameView>().Select(view => view.Owner.Name)));
        if (!isNew) return;

        var faults = Looks.LastingFaults(Game);
        if (faults.Count > 0) throw Game.Failure(string.Join('\n', faults));
    }

    // Deals with what comes uninvited during a wait.
    private void Attend()
    {
        if (HasToRead) Read();
        if (!IsGuided) return;

        chronicle.Note($"guide: {TutorialViewController.Inst.curLogic!.GetType().Name}");
        var hasLed = Follow(() => IsGuided, LongestGuide);
        if (hasLed) throw new LedAway();
    }

    private void Read()
    {
        if (Scene is { } label)
        {
            Game.ReadScene(label, atEachPage: page => chronicle.PagesRead.Add(page.reader.window.words.Value));
        }
        else if (ShowsPages)
        {
            Game.Tap("TutorialGuide/ok");
        }
        else
        {
            chronicle.Note($"notice: {Box!.msg.ReplaceLineEndings(" ")}");
            if (Box.isError) throw Game.Failure("The game reports an error");
            Game.Tap("MessageBox/enterBtn");
        }
    }

    // Does what a guide asks for until it ends.
    // Returns whether the guide had the player tap anything.
    private bool Follow(Func<bool> goesOn, double seconds)
    {
        var hasLed = false;
        var end = Clock.RealTime + seconds;
        while (Clock.RealTime < end)
        {
            Game.FollowFingerUntil(() => !goesOn() || HasToRead || Game.IsFingerWaiting || Game.CanTap(RaidAwardsRead));
            if (!goesOn()) return hasLed;
            hasLed |= Game.IsFingerWaiting;
            if (HasToRead) Read();
            else if (Game.IsFingerWaiting) Game.TapFinger();
            else Game.Tap(RaidAwardsRead);
        }

        throw Game.Failure("The guide does not end");
    }

    // A guide has led the player away from what they were doing.
    private sealed class LedAway : Exception;
}
