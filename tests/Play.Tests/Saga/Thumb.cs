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
    private (MessageBoxData? Box, double Since) notice;
    private string place = "";

    public Thumb(Journey game, Chronicle chronicle)
    {
        (Game, this.chronicle) = (game, chronicle);
        (game.ReadsScenes, game.Meanwhile) = (true, Attend);
    }

    public Journey Game { get; }

    private static bool IsGuided => NoReturnSendServiceAPI.isLoginSuccess && TutorialViewController.Inst.curLogic is not null;

    private static string? Scene => NovraManager.Instance is { IsPlaying: true } story ? story.Engine.Label : null;

    private static bool ShowsPages => NoReturnSendServiceAPI.isLoginSuccess
        && TutorialViewController.Inst.view?.Owner.GetInTree<TutorialGuideView>() is { isOpen: true, okBtn.Enabled: true };

    private static MessageBoxData? Box => MessageBoxManage.IsNUll ? null : MessageBoxManage.GetInstance().showData;

    private bool IsHome => !IsGuided && Box is null && Ways.IsHome(Game);

    // A question is for whoever has asked for it.
    private bool HasReadANotice
    {
        get
        {
            if (Box != notice.Box) notice = (Box, Clock.RealTime);
            return Box is { type: not (MessageBoxType.Ordinary or MessageBoxType.MultiButton) }
                && Clock.RealTime > notice.Since + ReadingSeconds && Game.CanTap("MessageBox/enterBtn");
        }
    }

    private bool HasToRead => Scene is not null || ShowsPages || HasReadANotice;

    public void Tap(params string[] names) => Array.ForEach(names, name => Game.Tap(name));

    /// <summary>Taps that way from home, unless it has been the last one.</summary>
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
            SceneObject? way = null;
            Game.WaitUntil(() => IsHome || (way == (way = WayOut()) && way != null), what: "home, or a button that leads on");
            LookTheScreenOver();
            if (!IsHome && (way = WayOut()) != null) Game.TapAt(way.Transform.ScreenRect.Centre);
            var wasHome = IsHome;
            Game.Wait(0.4);
            if (wasHome && IsHome) return;
        }

        throw Game.Failure("No button leads home");
    });

    public void FollowTheTutorial()
    {
        // There is no other way than the guide's, so nobody is led away.
        Game.Meanwhile = null;
        Follow(() => TutorialViewController.isTutorial, LongestTutorial);
        Game.Meanwhile = Attend;
    }

    /// <summary>Begins again whenever a guide has led elsewhere.</summary>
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
        T? found = null;
        Game.WaitUntil(() => (found = Game.All<T>().FirstOrDefault(isIt)) is not null, what: $"the wanted {typeof(T).Name}");
        return found!;
    }

    /// <param name="part">What is tapped of it, if not its middle.</param>
    public void Pick<T>(Func<T, bool> isIt, Func<T, Component>? part = null) where T : Component
    {
        var what = $"the wanted {typeof(T).Name}";

        // A long list has no cells for what is out of sight.
        for (var wait = 0; wait < 10 && Find() == null; wait++) Game.Wait(0.2);
        Game.ScrollUntil(() => Find() != null, what);
        Game.Tap(Find, what);

        Component? Find() => Game.All<T>().FirstOrDefault(isIt) is { } cell ? part?.Invoke(cell) ?? cell : null;
    }

    public void Pick(UnitListBase list, int unitId)
    {
        Game.WaitUntil(() => !list.IsBuilding);
        Pick<UnitItem>(icon => icon.unitId == unitId && icon.Owner.IsWithin(list.Owner));
    }

    private static SceneObject? WayOut() => Ways.IsBusy || IsGuided || Box is not null
        ? null
        : Fingers.Controls().LastOrDefault(control => LeadsOn().IsMatch(control.Path));

    [GeneratedRegex("""
        ( close | closeBtn | backBtn | zoomOutBtn | homeBtn | myPageBtn | /(btn)?x  # leave a screen
        | /(ok | okAlone | okBtn | endBtn | keepBtn | Panel_2 | \w+Anima)            # go on from a result
        | PVPRWEndRewardUI/.*enterBtn )$
        """, RegexOptions.IgnoreCase | RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex LeadsOn();

    // The tour knows every screen with prepared players only.
    private void LookTheScreenOver()
    {
        if (!screensSeen.Add(string.Join(' ', Game.All<GameView>().Select(view => view.Owner.Name)))) return;
        if (Looks.LastingFaults(Game) is [_, ..] faults) throw Game.Failure(string.Join('\n', faults));
    }

    private void Attend()
    {
        if (HasToRead) Read();
        if (!IsGuided) return;
        chronicle.Note($"guide: {TutorialViewController.Inst.curLogic!.GetType().Name}");
        if (Follow(() => IsGuided, LongestGuide)) throw new LedAway();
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

    /// <returns>Whether it had the player tap anything.</returns>
    private bool Follow(Func<bool> goesOn, double seconds)
    {
        var hasLed = false;
        for (var end = Clock.RealTime + seconds; Clock.RealTime < end;)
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

    private sealed class LedAway : Exception;
}
