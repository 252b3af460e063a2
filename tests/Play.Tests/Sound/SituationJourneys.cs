/*
 * Records the sound of the game in a named situation and checks its peak, its loudness over time
 * and how far voices stand above the rest. Ways gives each situation two steps: Arrive leads to
 * the place and Stay is the part that is judged. The recording runs through both, and the position
 * noted between them cuts the arrival off. The private methods below are steps that several
 * situations share or that need more than one call.
 */
namespace Yorunami.Play.Tests;

/// <summary>Records the game where players spend most of their time, and judges how loud its sounds are together.</summary>
public sealed class SituationJourneys
{
    // The samples of a second in stereo.
    private const int Second = SoundRecording.SampleRate * 2;

    private const double SecondsAtHome = 600, SecondsElsewhere = 60;

    /// <summary>
    /// The key serves as the test's argument and as part of the recording's name. An entry added
    /// here joins the long run without further changes.
    /// </summary>
    private static readonly Dictionary<string, (Action<Journey> Arrive, Action<Journey> Stay)> Ways = new()
    {
        ["title"] = (game => game.StartAt("title"), game => game.Wait(SecondsElsewhere)),
        ["home"] = (game => game.StartAs(Prepared.MidGame), game => game.Wait(SecondsAtHome)),
        ["fight"] = (game => Enter(game, "1-4"), game => game.FightUntil<BattleResultPanelScript>()),
        ["fast-fight"] = (game => Enter(game, "3-4"), FightFast),
        ["boss"] = (game => Enter(game, "2-10"), game => game.FightUntil<BattleResultPanelScript>()),
        ["raid"] = (game => Tap(game, "raid", "btnFight", "StartBattleBtn"), game => game.Wait(SecondsElsewhere)),
        ["draw"] = (game => game.StartAt("gacha-question"), Draw),
        ["story"] = (game => game.StartAt("story-shelf"), Read),
        ["map"] = (game => game.StartAt("map"), game => game.Wait(SecondsElsewhere)),
        ["arena"] = (game => Tap(game, "arena", "StartBtn"), game => game.FightUntil<ArenaResultUI>()),
        ["match"] = (game => game.StartAt("pvp-fight"), game => game.Wait(SecondsElsewhere)),
        ["radio"] = (game => game.StartAs(Prepared.MidGame), ListenToTheRadio),
    };

    /// <summary>
    /// The short run takes one situation, whose name must be a key of Ways, or the lookup in the
    /// test throws.
    /// </summary>
    public static TheoryData<string> Situations => LongRun.IsOn ? [.. Ways.Keys] : ["fight"];

    [Theory]
    [MemberData(nameof(Situations))]
    public void MusicEffectsAndVoicesAreInBalance(string situation) => Journey.Play(game =>
    {
        var (arrive, stay) = Ways[situation];
        var recording = SoundRecording.Start();
        arrive(game);
        // This position is used for the samples and for the speech alike, so both must count from
        // the same start.
        var begun = recording.Samples.Length;
        stay(game);

        var samples = recording.KeptAs("in-" + situation)[begun..];

        // In decibels, for every three seconds.
        var levels = samples.Chunk(3 * Second).Where(part => part.Length == 3 * Second)
            .Select(part => 10 * Math.Log10(part.Average(sample => sample * sample) + 1e-12));

        // The lower bound catches a stay that is nearly silent, the upper one peaks close to full
        // scale.
        Assert.InRange(samples.Max(Math.Abs), 0.1, 0.9);
        // A steady signal of 0.1 has a mean square of 0.01, which gives -20 and passes. Pure
        // silence gives -120 thanks to the small addend, instead of minus infinity.
        Assert.All(levels, level => Assert.InRange(level, -35, -12));

        var speech = recording.Speech.AsSpan(begun);
        // A situation in which nobody speaks has nothing to compare, so the check is left out.
        if (speech.ContainsAnyExcept(0)) Assert.InRange(Loudness.OfSpeechAboveTheRest(samples, speech), 6, 12);
    });

    private static void Enter(Journey game, string quest)
    {
        game.StartAs(Prepared.MidGame);
        game.GoToStandby(quest);
        game.Tap("StartBattleBtn");
    }

    private static void Tap(Journey game, string stop, params string[] controls)
    {
        game.StartAt(stop);
        foreach (var control in controls) game.Tap(control);
    }

    private static void FightFast(Journey game)
    {
        game.WaitForControls();
        game.Tap("SpeedBtn", times: 2);
        game.FightUntil<BattleResultPanelScript>();
    }

    private static void Draw(Journey game)
    {
        GachaStops.Draw(game, stars: 5);
        GachaStops.SitThrough(game);
        game.Wait(10);
    }

    private static void ListenToTheRadio(Journey game)
    {
        game.OpenMusic();
        game.Wait(SecondsElsewhere);
    }

    private static void Read(Journey game)
    {
        // This is set before the story is opened. Two scenes are skipped and the third is read.
        game.ReadsScenes = true;
        game.Tap("=あったか〜いをもう一度");
        game.SkipScene("110110_before");
        game.SkipScene("110110_boss");
        // A page stays for 1.5 seconds and one more for every nine characters: 18 characters take
        // 3.5 seconds. Dividing by 9.0 keeps the fractions.
        game.ReadScene("110110_win", atEachPage: player => game.Wait(1.5 + player.reader.window.words.Value.Length / 9.0));
    }
}
