/*
 * Plays cues through SoundControll, records the output and measures levels, steps and peaks in it.
 * Record starts a recording, runs the action and moves Host on; the tests then cut the samples at
 * computed positions.
 */
using Yorunami.ServerRig;

namespace Yorunami.Client.Tests;

/// <summary>Tests how the game's real sounds are mixed, by recording what the mixer puts out.</summary>
public sealed class MixTests : ResourcesTest
{
    /// <summary>
    /// Counts the samples of both channels, which alternate. Positions must be even to begin on the
    /// first channel.
    /// </summary>
    private const int Second = SoundRecording.SampleRate * 2;

    private readonly SoundControll player;

    public MixTests()
    {
        player = SoundControll.GetInstance();
        // The sound table has to be loaded before a cue can be looked up or played.
        Finish(ResoucesManage.InitLoadCSV());
    }

    public static TheoryData<string> Music => LongRun.IsOn
        ? [.. "battle boss gacha home-day home-night login prepare raid result shop title world-map".Split(' ')]
        : ["login", "battle", "boss"];

    [Theory]
    [MemberData(nameof(Music))]
    public void MusicComesRoundWithoutAGapOrAClick(string cue)
    {
        var clip = "Sound/" + SoundDto.GetInstance().SoundList![cue].SoundName[0];
        if (Resources.BuiltIn<AudioClip>(clip) == null) InstallPacked(clip);
        var length = ResoucesManage.Load<AudioClip>(clip)!.Length;

        var mix = Record(cue, length + 1, () => player.CreateSound(cue));

        // Rounded to a whole frame before doubling, so the seam is even. The cuts on either side
        // last 50 milliseconds.
        var seam = (int)Math.Round((double)length * SoundRecording.SampleRate) * 2;
        var before = mix[(seam - Second / 20)..seam];
        var after = mix[seam..(seam + Second / 20)];
        Assert.Equal(mix[..after.Length], after);
        // No gap means that the end is at most 20 decibels quieter than the start. No click means
        // that the step over the seam, taken within one channel, is no steeper than those on
        // either side.
        Assert.InRange(Level(before), Level(after) - 20, 0);
        Assert.InRange(Math.Abs(after[0] - before[^2]), 0, Math.Max(SteepestStep(before), SteepestStep(after)));
        Assert.InRange(Level(mix), -28, -20);
    }

    [Theory]
    [InlineData("_07_Tap", -9)]
    [InlineData("slash", -5)]
    [InlineData("hit-water", -5)]
    [InlineData("union", 0)]
    public void AnEffectIsHeardOverTheBattlesMusic(string cue, double leastDecibelsAgainstIt)
    {
        InstallPacked("Sound/battle", "Sound/effects", "Sound/07_Tap");

        var effect = Record(cue, 3, () => player.CreateSound(cue));
        var music = Record("battle-alone", 12, () => player.CreateSound("battle"));

        // Compares the effect's loudest 0.4 seconds with the average of the music.
        Assert.InRange(effect.Chunk(Second * 2 / 5).Max(Level) - Level(music), leastDecibelsAgainstIt, 8);
    }

    [Fact]
    public void AStormOfBlowsAtFullVolumeDoesNotClip()
    {
        InstallPacked("Sound/boss", "Sound/effects");
        player.SaveSoundVolume(SoundType.BGM, 1);
        player.SaveSoundVolume(SoundType.SE, 1);

        var mix = Record("storm", 3, () =>
        {
            foreach (var cue in new[] { "boss", "union", "critical", "burst-fire", "burst-fire", "burst-fire", "burst-fire" })
                player.CreateSound(cue);
        });

        // The lower bound proves that the storm really gets loud; without it, silence would pass.
        Assert.InRange(mix.Max(Math.Abs), 0.85, 0.891);
    }

    [Fact]
    public void AWholeBattleSoundsAndStaysBelowTheLimiter()
    {
        BattleTheatre.Open();
        BattleSetUp.Quest(110101, BattleSetUp.StartingTeam(level: 5));
        var recording = SoundRecording.Start();
        player.SaveSoundVolume(SoundType.BGM, 0.5f);
        player.SaveSoundVolume(SoundType.SE, 0.5f);

        using var battle = BattleTheatre.Start(Host);
        Assert.True(battle.Play());

        // The battle's music has made room for the sound of the victory.
        Assert.Null(player.Music);

        var mix = recording.KeptAs("whole-battle");
        // Allows one sample in 10,000 above 0.88.
        Assert.InRange(mix.Count(sample => Math.Abs(sample) > 0.88), 0, mix.Length / 10_000);
        Assert.All(mix[Second..^Second].Chunk(2 * Second), part => Assert.InRange(Level(part), -35, -10));
    }

    /// <summary>
    /// The small addend keeps the logarithm finite: silence gives -120 decibels.
    /// </summary>
    private static double Level(float[] samples) => 10 * Math.Log10(samples.Average(sample => (double)sample * sample) + 1e-12);

    /// <summary>
    /// Skipping two compares neighbours within the same channel.
    /// </summary>
    private static float SteepestStep(float[] samples) => samples.Zip(samples.Skip(2), (from, to) => Math.Abs(to - from)).Max();

    private float[] Record(string name, double seconds, Action play)
    {
        // Starts before the cue, so that position 0 of the recording is the cue's beginning.
        var recording = SoundRecording.Start();
        play();
        Host.Run(seconds);
        return recording.KeptAs(name);
    }
}
