namespace Yorunami.Server;

/// <summary>Schedules what townspeople do in raids, and lets them talk about it in their guild's chat.</summary>
internal sealed class RaidMates(
    Town town, Guilds guilds, Sessions sessions, Agenda agenda, Talk talk, Chat chat, RaidTables tables, RaidSecrets secrets,
    GameClock clock, Dice dice) : Feature, ITownLife, IGuildWatcher, IRaidWatcher
{
    private const int VisitsPerBoss = 4;

    /// <summary>When the next townsperson comes to fight a boss.</summary>
    public long DrawNextArrival() => clock.After(TimeSpan.FromSeconds(dice.Between(30, 120)));

    public long SomeMinutesAfter(long time)
    {
        var seconds = dice.Between(3 * 60, 8 * 60);
        return time + 1000L * seconds;
    }

    public List<Townsperson> AwakeIn(int guildId) =>
        [.. guilds.MemberIdsOf(guildId).Select(town.Find).OfType<Townsperson>().Where(mate => mate.IsAwake(clock.Now))];

    public List<int> ConnectedPersonsIn(int guildId) =>
        sessions.PlayersOn(ConnectionKind.Main).FindAll(id => guilds.GuildIdOf(id) == guildId);

    /// <summary>
    /// Lets a townsperson say something in a guild's chat, if a person of the guild is connected. Nothing is said about a boss
    /// that is hidden from any of the connected persons.
    /// </summary>
    /// <param name="speaker">Who speaks, or null for anybody who is awake.</param>
    public void Say(string topic, int guildId, Boss? boss = null, Townsperson? speaker = null, string aboutPlayer = "")
    {
        var listeners = ConnectedPersonsIn(guildId);
        if (!town.IsLively || listeners.Count == 0) return;

        var kind = boss is null ? null : tables.Kinds[boss.Kind];
        if (kind is not null && !listeners.TrueForAll(id => secrets.MayKnow(id, kind))) return;

        var words = new TalkWords(Player: aboutPlayer, Boss: kind?.Nickname ?? "");
        var speakers = speaker is null ? AwakeIn(guildId) : [speaker];
        if (talk.PickSpeech(TalkKind.Raid, topic, speakers, words) is { } speech) chat.SayInGuild(speech.Speaker.Id, speech.Text);
    }

    public override void OnLogin(Call call, bool isFirstOfDay) => BeginLookOut(call.PlayerId);

    public void OnJoined(Guild guild, int playerId) => BeginLookOut(playerId);

    public void OnTownspersonLogin(Townsperson visitor)
    {
        if (!visitor.IsOfficial && dice.OneIn(VisitsPerBoss) && guilds.GuildIdOf(visitor.Id) != 0)
            agenda.Book<MateFinds>(SomeMinutesAfter(clock.Now), visitor.Id);
    }

    public void OnCalled(Boss boss)
    {
        // IsLively doesn't matter here: townspeople answer calls for help even if the settings let them do nothing else by
        // themselves.
        if (town.All.Count == 0) return;

        agenda.Book<MatesFight>(DrawNextArrival(), subject: boss.Id);
        if (ConnectedPersonsIn(boss.Guild).Count > 0) agenda.Book<BossHasFled>(boss.Ends, subject: boss.Id);
        if (town.Find(boss.Finder) is { } finder) Say("call", boss.Guild, boss, finder);
    }

    public void OnCalmed(Boss boss)
    {
        // These lines don't name the boss, so members from whom the boss is hidden may read them, too.
        if (boss.IsCalled) Say("calmed", boss.Guild);
    }

    // As long as a person is connected, their guild shall never be without a boss for long.
    private void BeginLookOut(int playerId)
    {
        if (town.IsLively && Player.IsPerson(playerId) && guilds.GuildIdOf(playerId) != 0)
            agenda.BookOnce<MatesLookOut>(SomeMinutesAfter(clock.Now), subject: playerId);
    }
}
