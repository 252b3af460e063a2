/*
 * Drives the radio and the game's music through timed scenes with Host.Run while a SoundRecording
 * collects the mix. Levels turns the samples into one value for each hundredth of a second, so an
 * index into its result is the time since the recording began. LongestSilence builds on these
 * levels, while AssertNoClick looks at the samples themselves. A recording has to start before the
 * sounds that a test measures, and its start sets the zero of all indices.
 */
using static Yorunami.Client.MusicManager;

namespace Yorunami.Client.Tests;

/// <summary>
/// Tests the radio's fades, and how the radio and the game's music take turns, by recording what the mixer puts out.
/// </summary>
public sealed class RadioMixTests : RadioTest
{
    // In samples, with those of both channels.
    private const int Second = SoundRecording.SampleRate * 2, Moment = Second / 100;

    // In dB.
    private const double Inaudible = -80, Silent = -55;

    // In seconds.
    private const double LongestLull = 0.35;

    public RadioMixTests() => InstallPacked("Sound/boss", "Sound/battle");

    /// <summary>
    /// Records the same scene with and without the game's music. The difference of both recordings is that music alone.
    /// </summary>
    [Theory]
    [InlineData("the channel's button")]
    [InlineData("a new cue")]
    public void GameMusicAndRadioHandOverWithoutOverlapGapOrClick(string backBy)
    {
        var both = HandOverAndBack(withGameMusic: true);
        var radio = HandOverAndBack(withGameMusic: false);
        var game = both.Zip(radio, (sum, part) => sum - part).ToArray();

        var moments = Levels(game).Zip(Levels(radio), (own, streamed) => (own > Inaudible, streamed > Inaudible)).ToList();
        Assert.DoesNotContain((true, true), moments);
        // Moments in which neither is audible equal default and are dropped. What remains is the
        // order of turns: game, radio, game, radio.
        Assert.Equal([(true, false), (false, true), (true, false), (false, true)], Runs(moments.Where(each => each != default)));
        Assert.InRange(LongestSilence(both[(2 * Second)..]), 0, LongestLull);
        AssertNoClick(both);

        float[] HandOverAndBack(bool withGameMusic)
        {
            // Both takes must begin in the same state, or the subtraction would leave remains of
            // the radio. The second run before the recording gives earlier sound time to die away.
            Radio.Destroy();
            Sound.DeleteFromPlayinglist("boss", 0);
            Sound.DeleteFromPlayinglist("battle", 0);
            Sound.MusicGain = 1;
            Host.Run(1);
            var recording = SoundRecording.Start();
            // The game's music has the first 8 seconds, the radio the time up to 16, the game up
            // to 21 and the radio again up to 24.
            if (withGameMusic) Sound.CreateSound("boss");
            Host.Run(8);
            PlayList("battle");
            Radio.AutoPlay(MusicStyle.music, autoSaveStyle: false);
            Host.Run(8);
            if (backBy == "a new cue") Radio.Paused();
            else Radio.AutoPlay(MusicStyle.gameBgm, autoSaveStyle: false);
            // The take without game music leaves out only the cue. Its radio is paused all the
            // same, so that both takes stay alike.
            if (backBy == "a new cue" && withGameMusic) Sound.CreateSound("battle");
            Host.Run(5);
            Radio.AutoPlay(MusicStyle.music, autoSaveStyle: false);
            Host.Run(3);
            return recording.KeptAs($"radio-hand-over-{withGameMusic}");
        }
    }

    [Fact]
    public void ATrackThatEndsEbbsIntoTheNext()
    {
        var recording = SoundRecording.Start();
        PlayList("short", "battle");
        Host.Run(1);
        // This is the index in Levels at which the first track ends. The duration is read after a
        // second, when that track is already playing.
        var end = (int)(Radio.duration * 100);
        Host.Run(Radio.duration + 2);

        var mix = recording.KeptAs("radio-track-end");
        var levels = Levels(mix);
        // The loudest moment within 0.04 s of the end must be at least 20 dB below the loudest
        // between 2.5 and 1.5 s before it. The lower bound of -120 is what Levels gives for pure
        // zeros.
        Assert.InRange(levels[(end - 4)..(end + 4)].Max(), -120, levels[(end - 250)..(end - 150)].Max() - 20);
        Assert.InRange(LongestSilence(mix[Second..]), 0, LongestLull);
        AssertNoClick(mix);
    }

    [Fact]
    public void NextDipsAndRisesWithoutAGap()
    {
        PlayList("boss", "battle");
        var recording = SoundRecording.Start();
        Host.Run(8);
        Radio.Next();
        Host.Run(4);

        var mix = recording.KeptAs("radio-next");
        var levels = Levels(mix);
        // Next was called at index 800. About a second later the level must be at least 15 dB
        // below the softer of two stretches, the second before the call and the one that starts at
        // 10 s.
        Assert.InRange(levels[895..908].Max(), -120, Math.Min(levels[700..800].Max(), levels[1000..1100].Max()) - 15);
        Assert.InRange(LongestSilence(mix[(2 * Second)..]), 0, LongestLull);
        AssertNoClick(mix);
    }

    [Fact]
    public void EveryTrackSoundsSoonAfterItIsPicked()
    {
        var tracks = Radio.GetMusicList(allCountryKey, allGenerIndex);
        // Starting with the last track makes the first pick in the loop a change of track, like
        // all later ones.
        Radio.Play(tracks[^1], MusicGroup.nomal, isPicked: true);
        Assert.Equal(14, tracks.Count);
        Assert.All(tracks, track =>
        {
            var recording = SoundRecording.Start();
            Host.Run(0.5);
            Radio.Play(track, MusicGroup.nomal, isPicked: true);
            Host.Run(0.3);
            Assert.Equal(track.trackId, Heard);
            // Only the last tenth of a second counts, which begins about 0.2 s after the pick. The
            // recording's first half second still holds the former track.
            Assert.InRange(Levels(recording.Samples)[^10..].Max(), -60, 0);
            Assert.Equal(track.duration / 1000f, Radio.duration, 0.01);
        });
    }

    [Fact]
    public void WithAllSoundOffNeitherIsHeard()
    {
        Sound.SaveSoundVolume(SoundVolumeType.SOUND_ON, 0);
        var recording = SoundRecording.Start();
        Sound.CreateSound("boss");
        PlayList("battle");
        Host.Run(3);
        Radio.AutoPlay(MusicStyle.gameBgm, autoSaveStyle: false);
        Host.Run(4);

        // The mix must be exactly 0 both during the radio's three seconds and during the game's
        // four.
        Assert.Equal(0, recording.Samples.Max(Math.Abs));
    }

    // The level of each hundredth of a second, in dB.
    private static double[] Levels(float[] mix) =>
        [.. mix.Chunk(Moment).Select(part => 10 * Math.Log10(part.Average(sample => (double)sample * sample) + 1e-12))];

    // The values without those that only repeat the one before them.
    private static List<T> Runs<T>(IEnumerable<T> values)
    {
        List<T> runs = [];
        foreach (var value in values)
        {
            // Only neighbours are compared, so A, A, B, A becomes A, B, A.
            if (runs.Count == 0 || !Equals(runs[^1], value)) runs.Add(value);
        }

        return runs;
    }

    // In seconds.
    private static double LongestSilence(float[] mix)
    {
        var longest = 0;
        var current = 0;
        foreach (var level in Levels(mix))
        {
            // A single louder moment resets the count, so separate lulls do not add up.
            current = level < Silent ? current + 1 : 0;
            longest = Math.Max(longest, current);
        }

        return longest / 100.0;
    }

    // Checks that sound is always near zero when it begins after a silence or ends in one. Otherwise one would hear a click.
    private static void AssertNoClick(float[] mix)
    {
        // With two channels, 40 values are 20 samples of each.
        const int Stillness = 40;
        for (var i = Stillness; i < mix.Length - Stillness - 1; i++)
        {
            // An edge is a value with 40 exact zeros right after or right before it. The loop's
            // bounds keep both spans inside the array.
            var isEdge = !mix.AsSpan(i + 1, Stillness).ContainsAnyExcept(0)
                || !mix.AsSpan(i - Stillness, Stillness).ContainsAnyExcept(0);
            // Edges in the first second are not checked.
            if (isEdge && i > Second) Assert.InRange(Math.Abs(mix[i]), 0, 0.003);
        }
    }
}
