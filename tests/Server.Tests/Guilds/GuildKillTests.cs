namespace Yorunami.Server.Tests;

/// <summary>
/// A guild from its beginning to its end, while the server is killed within each step: at its first write, at its second, and so
/// on.
/// </summary>
public sealed class GuildKillTests : GuildTest
{
    private Database Store => Server.Get<Database>();

    [Fact]
    public void EachStepIsDoneWholeOrNotAtAll()
    {
        var sora = Sora.PlayerId;
        var umi = Umi.PlayerId;
        var kaze = Kaze.PlayerId;
        Action[] life =
        [
            () => Server.Get<GuildApplications>().Apply(Server.Get<PlayerStore>().Get(kaze), Id),
            () => Server.Get<GuildApplications>().Accept(sora, Id, kaze),
            () => Server.Get<GuildLeadership>().Appoint(sora, Id, umi),
            () => Server.Get<GuildLeadership>().Expel(umi, Id, kaze),
            () => Server.Get<Guilds>().Create(Server.Get<PlayerStore>().Get(kaze), "夜の風", Clubs.OpenCharter),
            () => Server.Get<GuildLeadership>().Disband(umi, Id),
            () => Server.Get<Guilds>().Leave(Server.Get<PlayerStore>().Get(sora), Id),
            () => Server.Get<GuildEnd>().Run(new Appointment(Now, Subject: Id)),
        ];

        var deaths = 0;
        foreach (var step in life)
        {
            var before = Rows();
            for (var writes = 0; DiesAfter(writes, step); writes++)
            {
                deaths++;
                Assert.Equal(before, Rows());
            }

            Assert.NotEqual(before, Rows());
            Assert.Empty(Server.Do(OneSided));
        }

        Assert.True(deaths > 2 * life.Length);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AGuildEndsAlthoughTheServerWasDownAtItsTimeOrHadForgottenIt(bool isForgotten)
    {
        Ask(Sora, ApiPaths.GUILD_DISBAND_GUILD);
        if (isForgotten) Server.Do(() => Server.Get<Agenda>().Cancel<GuildEnd>(subject: Id));
        Server.Kill();
        Server.Now += TimeSpan.FromHours(1);
        Server.Start();

        var login = LogInAgain();

        Assert.Equal((0, null), ((int)login.Player["societyId"]!, login.Update["society"]));
        Assert.Empty(Members());
    }

    // The players whose guild, or whose application to one, stands in only one of two tables.
    private List<int> OneSided() => Store.Rows<int>("""
        SELECT player FROM members WHERE guild NOT IN (SELECT id FROM guilds)
        UNION SELECT master FROM guilds WHERE (master, id) NOT IN (SELECT player, guild FROM members)
        UNION SELECT player FROM guild_applications
            WHERE guild NOT IN (SELECT id FROM guilds) OR player IN (SELECT player FROM members)
        """);

    // All that is stored, as a text to compare.
    private string Rows() => Server.Fingerprint();

    // Takes a step on a server that is killed after so many writes.
    // Returns whether the server was killed before the step was done.
    private bool DiesAfter(int writes, Action step)
    {
        Server.FailAfter(writes);
        var failure = Record.Exception(() => Server.Do(step));
        Server.Restart();
        if (failure is null) return false;

        Assert.Contains("killed", failure.Message);
        return true;
    }
}
