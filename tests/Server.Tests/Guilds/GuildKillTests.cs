namespace Yorunami.Server.Tests;

/// <summary>A guild's life, with the server dying within each step: at its first write, its second, and so on.</summary>
public sealed class GuildKillTests : GuildTest
{
    private Database Store => Server.Get<Database>();

    [Fact]
    public void EachStepIsDoneWholeOrNotAtAll()
    {
        var (sora, umi, kaze) = (Sora.PlayerId, Umi.PlayerId, Kaze.PlayerId);
        Action[] life =
        [
            () => Server.Get<GuildApplications>().Apply(Server.Get<PlayerStore>().Get(kaze), Id),
            () => Server.Get<GuildApplications>().Accept(sora, Id, kaze),
            () => Server.Get<GuildMastery>().Appoint(sora, Id, umi),
            () => Server.Get<GuildMastery>().Expel(umi, Id, kaze),
            () => Server.Get<Guilds>().Found(Server.Get<PlayerStore>().Get(kaze), "夜の風", Clubs.OpenCharter),
            () => Server.Get<GuildMastery>().Disband(umi, Id),
            () => Server.Get<Guilds>().Leave(Server.Get<PlayerStore>().Get(sora), Id),
            () => Server.Get<GuildEnd>().Run(new Appointment(Now, Subject: Id)),
        ];

        var deaths = 0;
        foreach (var step in life)
        {
            var before = Rows();
            for (var writes = 0; DiesAfter(writes, step); writes++, deaths++) Assert.Equal(before, Rows());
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

    private List<int> OneSided() => Store.Rows<int>("""
        SELECT player FROM members WHERE guild NOT IN (SELECT id FROM guilds)
        UNION SELECT master FROM guilds WHERE (master, id) NOT IN (SELECT player, guild FROM members)
        UNION SELECT player FROM guild_applications
            WHERE guild NOT IN (SELECT id FROM guilds) OR player IN (SELECT player FROM members)
        """);

    private string Rows() => Server.Fingerprint();

    private bool DiesAfter(int writes, Action step)
    {
        Server.FailAfter(writes);
        var failure = Record.Exception(() => Server.Do(step));
        Server.Restart();
        Assert.Contains("killed", failure?.Message ?? "not killed");
        return failure is not null;
    }
}
