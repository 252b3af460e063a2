/*
 * Checks the game's music and sounds at its starts, in fights, on the map and in results. Some
 * tests record a stretch of play and pass it to Judge, which rejects silence and overload; others
 * look at the audio sources directly and compare clip names, volume or whether music is playing. A
 * recording has to start before the stretch it judges, because Judge takes it whole.
 */
namespace Yorunami.Play.Tests;

/// <summary>Each moment has its music and its sounds, which are neither missing nor silent, too loud or heard twice.</summary>
public sealed class SoundJourneys
{
    // The samples of a second in stereo.
    private const int Second = SoundRecording.SampleRate * 2;

    [Fact]
    public void TheWayToTheTitleIsHeardWithoutAHoleOrAnOverload()
    {
        // Both starts use one installation, so the second finds what the first has stored and goes
        // to the title without preparing a player.
        using var installation = new Installation();
        installation.Play(game =>
        {
            var recording = SoundRecording.Start();
            game.StartAs(Prepared.PastTutorial);
            game.Wait(6);
            Judge(recording, "first-start");
        });
        installation.Play(game =>
        {
            var recording = SoundRecording.Start();
            game.SkipLogo();
            game.WaitForTitle();
            game.Wait(6);
            Judge(recording, "second-start");
        });
    }

    [Fact]
    public void ANewPlayerHearsMusicFromTheLogoToTheChoiceOfAName() => Journey.Play(game =>
    {
        var recording = SoundRecording.Start();
        game.SkipLogo();
        game.Wait(4);
        game.AcceptTerms();
        game.WaitFor<RegisterUI>();
        game.Wait(6);

        Judge(recording, "registration");
    });

    [Fact]
    public void ARestartHasMusicFromTheLogoOn() => Journey.Play(game =>
    {
        // The recording starts before the restart and runs on through it, so a gap in the music
        // between the two runs would show up as a part that is too quiet.
        var recording = SoundRecording.Start();
        game.StartAs(Prepared.MidGame);
        GameInitialization.Restart();
        game.WaitForTitle();
        game.Wait(6);

        Judge(recording, "restart");
    });

    [Theory]
    [InlineData(null, 0.5f)]
    [InlineData("BGM_VOLUME", 0.2f)]
    [InlineData("SOUND_ON", 0)]
    public void TheStartUpMusicIsAsLoudAsAllOtherMusic(string? preference, float volume) => Journey.Play(game =>
    {
        // The preference must be written before OpenBGM sets the volume. With null nothing is
        // written, and the default of 0.5 is expected.
        if (preference is not null) Preferences.SetFloat(preference, volume);
        var boot = game.WaitFor<GameInitialization>();
        boot.OpenBGM();
        Assert.Equal(volume, boot.startGameBGM.Volume);
    });

    [Fact]
    public void ABossFightTellsEachOfItsMomentsOnceAndItsResultIsNeverSilent() => Journey.Play(game =>
    {
        string[] moments = ["warning", "boss-appears", "victory", "gauge", "result"];
        List<string> heard = [];
        // Holds the sources already seen playing, so one that plays for many frames is noted once.
        // A second source with the same clip is noted again and makes the list differ from
        // moments.
        HashSet<AudioSource> known = [];
        // The watch is set up before the game is started, so that no early moment is missed.
        game.EveryFrame(() =>
        {
            foreach (var source in game.All<AudioSource>().Where(source => source.IsPlaying))
            {
                var isNew = known.Add(source);
                if (isNew && moments.Contains(source.Clip!.Name)) heard.Add(source.Clip.Name);
            }
        });
        game.StartAs(Prepared.MidGame);
        game.StartQuest("1-10");
        game.RoutUntil<BattleResultPanelScript>();
        // The fight itself is not judged: the recording begins when the result panel is there.
        var recording = SoundRecording.Start();
        game.TapThroughResultUntil<FinalPanel>();
        game.Wait(8);

        Assert.Equal(moments, heard);
        Judge(recording, "result");
    });

    [Theory]
    [InlineData("pvp-fight", 1)]
    [InlineData("pvp-result", 12)]
    public void ALiveMatchHasMusicAndSoHasItsResultAfterTheFanfare(string stop, double seconds) => Journey.Play(game =>
    {
        game.StartAt(stop);
        // The result gets 12 seconds, so that its fanfare is over and the music after it is what
        // is found.
        game.Wait(seconds);
        Assert.True(SoundControll.GetInstance().Music is { IsPlaying: true });
    });

    [Fact]
    public void TheMapsMusicPlaysOnAtTheRaidsWall() => Journey.Play(game =>
    {
        game.StartAt("raid-banner-map");
        game.Tap("RaidEventMypage(Clone)/btn");
        game.WaitFor<RaidEventView>();
        // The pause gives a change of music time to happen before the clip is checked.
        game.Wait(2);
        Assert.Equal("world-map", SoundControll.GetInstance().Music?.Clip?.Name);
    });

    [Fact]
    public void TheFightsMusicEndsWithTheArenasTime() => Journey.Play(game =>
    {
        game.StartAt("arena-time-out");
        Assert.Equal("prepare", SoundControll.GetInstance().Music!.Clip!.Name);
    });

    /// <summary>
    /// Unlike a check of the peak alone, the levels find a hole within the recording: a part of
    /// pure silence comes to -120, far below -45. A steady 0.1 comes to -20 and passes. The last
    /// part may be shorter than two seconds and is judged too.
    /// </summary>
    private static void Judge(SoundRecording recording, string name)
    {
        var samples = recording.KeptAs(name);

        // In decibels, for every two seconds.
        var levels = samples.Chunk(2 * Second).Select(part => 10 * Math.Log10(part.Average(sample => sample * sample) + 1e-12));

        Assert.InRange(samples.Max(Math.Abs), 0.1, 0.9);
        Assert.All(levels, level => Assert.InRange(level, -45, -12));
    }
}
