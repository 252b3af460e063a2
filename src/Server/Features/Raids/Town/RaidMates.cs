namespace Yorunami.Server;

/// <summary>Books what townspeople do in the raid, and knows who of a guild is about.</summary>
internal sealed class RaidMates(
    Town town, Guilds guilds, Sessions sessions, Agenda agenda, Talk talk, Chat chat, RaidTables tables, RaidSecrets secrets,
    GameClock clock, Dice dice) : Feature, ITownLife, IGuildWatcher, IRaidWatcher
{
    private const int FindsOneVisitIn = 4;

    public long NextArrival => clock.After(TimeSpan.FromSeconds(dice.Between(30, 120)));
    public long NextLook => LookAfter(clock.Now);

    public long LookAfter(long time) => time + 1000L * dice.Between(3 * 60, 8 * 60);

    public List<Townsperson> AwakeIn(int guildId) =>
        [.. guilds.MemberIdsOf(guildId).Select(town.Find).OfType<Townsperson>().Where(mate => mate.IsAwake(clock.Now))];

    /// <summary>The members who are at a client now.</summary>
    public List<int> PersonsIn(int guildId) =>
        sessions.PlayersOn(ConnectionKind.Main).FindAll(id => guilds.GuildIdOf(id) == guildId);

    /// <summary>
    /// A line in the guild's chat, if a person is there to read it, and nobody from whom that boss is hidden. Unless one is named,
    /// any awake mate says it.
    /// </summary>
    public void Say(string topic, int guildId, Boss? boss = null, Townsperson? speaker = null, string aboutPlayer = "")
    {
        var (listeners, kind) = (PersonsIn(guildId), boss is null ? null : tables.Kinds[boss.Kind]);
        if (!town.IsLively || listeners.Count == 0) return;
        if (kind is not null && !listeners.TrueForAll(id => secrets.MayKnow(id, kind))) return;
        var words = new TalkWords(Player: aboutPlayer, Boss: kind?.Nickname ?? "");
        if (talk.Pick(TalkKind.Raid, topic, speaker is null ? AwakeIn(guildId) : [speaker], words) is { } speech)
            chat.SayInGuild(speech.Speaker.Id, speech.Text);
    }

    public override void OnLogin(Call call, bool isFirstOfDay) => KeepCompany(call.PlayerId);

    public void OnJoined(Guild guild, int playerId) => KeepCompany(playerId);

    public void OnVisit(Townsperson visitor)
    {
        if (!visitor.IsOfficial && dice.OneIn(FindsOneVisitIn) && guilds.GuildIdOf(visitor.Id) != 0)
            agenda.Book<MateFinds>(NextLook, visitor.Id);
    }

    public void OnCalled(Boss boss)
    {
        if (town.All.Count == 0) return;
        agenda.Book<MatesFight>(NextArrival, subject: boss.Id);
        if (PersonsIn(boss.Guild).Count > 0) agenda.Book<BossIsMissed>(boss.Ends, subject: boss.Id);
        if (town.Find(boss.Finder) is { } finder) Say("call", boss.Guild, boss, finder);
    }

    public void OnCalmed(Boss boss)
    {
        if (boss.IsCalled) Say("calmed", boss.Guild);
    }

    private void KeepCompany(int playerId)
    {
        if (town.IsLively && Player.IsPerson(playerId) && guilds.GuildIdOf(playerId) != 0)
            agenda.BookOnce<MatesLookOut>(NextLook, subject: playerId);
    }
}
