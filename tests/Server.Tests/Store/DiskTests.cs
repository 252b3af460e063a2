namespace Yorunami.Server.Tests;

public sealed class DiskTests() : ServerTest(typeof(Probe))
{
    private const int DoesNotWait = 1, Waits = 2;

    [Fact]
    public void What_is_acknowledged_waits_for_the_disk_and_what_would_be_done_again_does_not()
    {
        Server.Do(() => Server.Get<Agenda>().Book<Probe>(Now));
        Server.Tick();

        Assert.Equal([DoesNotWait, Waits], [Server.Get<Probe>().Seen, Server.Do(() => Setting(Server.Get<Database>()))]);
    }

    private static int Setting(Database database) => database.First<int>("PRAGMA synchronous");

    [Stored("test-probe")]
    private sealed class Probe(Database database) : Deed
    {
        public int Seen { get; private set; }

        public override void Run(Appointment appointment) => Seen = Setting(database);
    }
}
