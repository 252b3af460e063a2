using Yorunami.Client;
using Yorunami.ServerRig;
using Yorunami.TestHost;

namespace Yorunami.Bench;

/// <summary>
/// The time from the tap on a row until the new track is heard. The slowest of four counts, and each frame counts as a sixtieth
/// of a second at least. The baseline decodes the track's opening. How long a single frame takes is measured by "music pick" of
/// the tour.
/// </summary>
internal sealed class TrackStart : Benchmark
{
    private const double Frame = 1000.0 / 60;

    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(300);

    public override double Ours()
    {
        var slowest = double.NaN;
        CodeWarmUp.Start(typeof(ClientProgram).Assembly).Wait();
        using var installation = new Installation();
        installation.Play(game =>
        {
            game.StartAs(Prepared.MidGame, draft => RadioLikes.Give(draft, 1, 2, 3, 4));
            game.OpenMusic();
            game.Tap("tabMyList");
            game.Tap("tabFavorite");
            game.Wait(2);
            slowest = game.All<MusicListItem>().ToList().Max(row => UntilHeard(game, row));
        });
        return slowest;
    }

    public override double Baseline()
    {
        var file = File.ReadAllBytes(Path.Combine(ServedContent.Folder, Protocol.RadioFiles.SoundOf("title")));
        return Timing.Once(() => AudioClip.FromOgg(file).IsPlayable());
    }

    private static double UntilHeard(Journey game, MusicListItem row)
    {
        game.Wait(3);
        var time = Timing.Once(row.onTestClick);
        var radio = MusicManager.GetInstance();
        while (radio.OnAir?.trackId != row.data.trackId
            || radio.webViewObject!.Source is not { IsPlaying: true, Volume: > 0.05f, Gain: > 0 })
        {
            time += Math.Max(Timing.Once(() => game.Host.Step()), Frame);
            if (time > 10_000) return double.NaN;
        }

        return time;
    }
}
