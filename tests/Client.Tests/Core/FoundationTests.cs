/*
 * Tests the base services of the client: two event buses, timers, version and maintenance data,
 * word masking, time texts, preferences and unscrambling. The bus and timer tests append to the
 * shared calls list and compare its whole content, so both the order and the number of calls
 * matter. The test framework makes a new instance for each test, so the list starts empty. Time
 * moves only by the steps that a test asks of the host.
 */
namespace Yorunami.Client.Tests;

public sealed class FoundationTests : ClientTest
{
    private readonly List<string> calls = [];

    [Fact]
    public void TheStringBusHoldsACallbackOnceAtItsLatestPlaceAndCallsASnapshot()
    {
        var bus = EngineEventManager.GetInstance();
        bus.AddEventListener("x", A);
        bus.AddEventListener("x", B);
        // Adding A again moves it behind B instead of doubling it. B removes both during the first
        // post, yet A is still called, because the post runs over a snapshot; the second post
        // finds no listener and returns false.
        bus.AddEventListener("x", A);

        Assert.True(EngineEventManager.Post("x"));
        Assert.False(EngineEventManager.Post("x"));
        Assert.Equal(["b", "a"], calls);

        void A(EngineEvent e) => calls.Add("a");

        void B(EngineEvent e)
        {
            calls.Add("b");
            bus.RemoveEventListener("x", A);
            bus.RemoveEventListener("x", B);
        }
    }

    [Fact]
    public void TheEnumBusCountsAdditionsAndTellsEnumerationsApart()
    {
        Action<object?[]> listener = _ => calls.Add("plain");
        GlobalEvent.inst.AddEvent(GlobalEventType.OnViewShow, (_, _) => calls.Add("typed"));
        GlobalEvent.inst.AddEvent(GlobalEventType.OnViewShow, listener);
        GlobalEvent.inst.AddEvent(GlobalEventType.OnViewShow, listener);
        // Two additions less one removal leave the listener in place. It is called once, ahead of
        // the typed one that was added earlier, and the value of the other enumeration reaches
        // neither.
        GlobalEvent.inst.RemoveEvent(GlobalEventType.OnViewShow, listener);

        GlobalEvent.inst.Dispatch(SceneEnum.Logo);
        GlobalEvent.inst.Dispatch(GlobalEventType.OnViewShow);

        Assert.Equal(["plain", "typed"], calls);
    }

    [Fact]
    public void TimersFireYoungestFirstAndNeverAfterTheirCancellation()
    {
        var timers = new SceneObject("timers").Add<TimeDelay>();
        Action cancelled = () => calls.Add("cancelled"), first = () => calls.Add("first");
        timers.Add(first, 0, isRunTime: true);
        timers.Add(first, 0, isRunTime: true);
        timers.Add(cancelled, 0, isRunTime: true);
        timers.AddTimeScale(() => calls.Add("stands still"), 0.1f);
        timers.Add(Repeat, 0, isRunTime: true);
        Clock.Scale = 0;

        Host.Step(1);
        Host.Step(1);

        // The first step calls the youngest timer, Repeat, which cancels an older one before its
        // turn. "first" was added twice but fires once, and the Repeat added during a step waits
        // for the next. The scaled timer stands still at scale 0.
        Assert.Equal(["repeat", "first", "repeat"], calls);

        void Repeat()
        {
            calls.Add("repeat");
            timers.Remove(cancelled);
            timers.Add(Repeat, 0, isRunTime: true);
        }
    }

    [Fact]
    public void AUiTimerOfOneSecondStrikesAtEveryFiftiethFixedStep()
    {
        var timer = new SceneObject("timer").Add<UITimer>();
        timer.StepEvent = () => calls.Add($"{Clock.FrameCount}");
        // Fifty steps of 0.02 s make one second, so a hundred steps give two strikes.
        for (var i = 0; i < 100; i++) Host.Step(0.02);
        Assert.Equal(["50", "100"], calls);
    }

    [Theory]
    [InlineData("121.12", false, false, false)]
    [InlineData("122.12", true, false, false)]
    [InlineData("120.12", false, true, false)]
    [InlineData("121.3.13", false, false, true)]
    public void VersionsAreComparedAsNumbers(string announced, bool appUpdate, bool appCheck, bool resourcesUpdate)
    {
        var version = new GameVersion();
        version.Decode("121.12");
        // Announced versions are compared with the saved one, so Save must come before the second
        // Decode. In 121.3.13 the last number, 13, exceeds the saved 12 and asks for resources
        // only.
        version.Save();
        version.Decode(announced);
        Assert.Equal((appUpdate, appCheck, resourcesUpdate), (version.appUpdate, version.appCheck, version.resourcesUpdate));
    }

    [Theory]
    [InlineData(100, true, true)]
    [InlineData(300, false, false)]
    [InlineData(-10, false, true)]
    public void AMaintenanceWindowCountsOnlyWhenItIsNear(int secondsAhead, bool imminent, bool remembered)
    {
        new SceneObject("timers").Add<TimeDelay>();
        var global = GlobalManager.GetInstance();
        // Sets the time from which the window is judged. A start 100 s ahead is imminent and
        // remembered, one 300 s ahead is neither, and one 10 s past is remembered but no longer
        // imminent.
        global.SynchronousTime(1_800_000_000_000);
        var start = 1_800_000_000_000 + secondsAhead * 1000;

        global.DecodeMaintenance(
            $$"""{"is_maintenance":true,"is_debug":"1","maintenanceStr":"","version":"121.1","startTime":{{start}}}""");

        Assert.Equal((imminent, remembered ? start : 0), (global.isServerMaintainPre, global.maintenanceTimeStart));
        Assert.Equal((false, true), (global.isMaintenance, global.isAppDebug));
    }

    [Theory]
    [InlineData("Bad day", "*** day")]
    [InlineData("b a d!", "*****!")]
    [InlineData(" xBADx ", " x***x ")]
    [InlineData("bad  bad", "********")]
    [InlineData("a CD e", "a ** e")]
    [InlineData("Ba ", "Ba ")]
    public void ForbiddenWordsAreFoundAndMaskedHoweverTheyAreWritten(string text, string masked)
    {
        // One cell holds two words, "bad" and "cd", parted by ##. Blanks and case do not count in
        // matching, but blanks within or between matches are masked too, so "bad  bad" becomes
        // eight stars.
        MasterDataManage.AddMasterDAta<MNgWord>("id,words\n1,B ad##cd\n");
        Assert.Equal((masked != text, masked), (GameUtilTool.hasSensitiveWord(text), GameUtilTool.clearSensitiveWord(text)));
    }

    /// <summary>
    /// 754 is 12 * 60 + 34; the brief form leaves out the hours when they are zero. A minus sign
    /// goes before the whole text, not before each field.
    /// </summary>
    [Theory]
    [InlineData(754, "12:34", "00:12:34")]
    [InlineData(3725, "001:02:05", "01:02:05")]
    [InlineData(-61, "-01:01", "-00:01:01")]
    [InlineData(360000, "0100:00:00", "100:00:00")]
    public void TimesAreWrittenInTwoDigitFields(int seconds, string brief, string full) =>
        Assert.Equal((brief, full), (GameUtilTool.getTimebySecound(seconds), GameUtilTool.GetTimebySecoundToTime(seconds, true)));

    [Fact]
    public void APlayersPreferenceFallsBackOnTheOneFromBeforeLogin()
    {
        PlayerPrefsData.SetInt(PlayerPrefsData.MIntType.guideStep, 3);
        DataManage.GetInstance().playerData = new PlayerData { playerId = 42 };
        // No value exists under the key "42guideStep" yet, so the one without a player id is read.
        // The next write goes to the player's own key and leaves the general 3 untouched.
        Assert.Equal(3, PlayerPrefsData.GetInt(PlayerPrefsData.MIntType.guideStep));

        PlayerPrefsData.SetInt(PlayerPrefsData.MIntType.guideStep, 5);
        Assert.Equal((5, 3), (Preferences.GetInt("42guideStep"), Preferences.GetInt("guideStep")));
    }

    /// <summary>
    /// A leading 1 or 2 names the form and is not data. The second case starts with neither, so
    /// both its bytes are data and give the same result as the first.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 1, 0x5B, 0x5A }, new byte[] { 0, 1 })]
    [InlineData(new byte[] { 0x5B, 0x5A }, new byte[] { 0, 1 })]
    [InlineData(new byte[] { 2, 0xA9, 0x98 }, new byte[] { 0, 1 })] // The SHA-1 of "abc" begins A9 99.
    public void TheFirstByteChoosesHowDataIsUnscrambled(byte[] scrambled, byte[] plain) =>
        Assert.Equal(plain, FileManage.DecryptionToBytes(scrambled, "abc"));
}
