using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// The size of the store after a player with fifty friends has come every day for a year. The baseline is its size after two
/// months.
/// </summary>
internal sealed class StoreAfterAYear : Benchmark
{
    public override string Unit => "KB";
    public override Limit Limit => Limit.Absolute(1200);
    public override int Rounds => 1;

    public override double Ours() => SizeAfter(days: 365);

    public override double Baseline() => SizeAfter(days: 60);

    private static double SizeAfter(int days)
    {
        using var server = new TestServer(townspeople: Townspeople.Lively);
        var account = server.Prepare(Prepared.MidGame, Neighbours.BefriendFifty);
        for (var day = 0; day < days; day++)
        {
            server.Now += TimeSpan.FromDays(1);
            using var client = new BareClient(server);
            client.LogIn(account.PlayerId, account.Code);
            client.Ask(Protocol.ApiPaths.FRIEND_PRAISE_ALL);
        }

        var path = server.Get<Database>().FilePath;
        server.Kill();
        return new FileInfo(path).Length / 1024;
    }
}
