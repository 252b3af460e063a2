namespace Yorunami.Server;

/// <summary>Decides what players may say in the chat, and how often.</summary>
internal sealed class LineRules(WordFilter filter, CoreTables core, GameTables tables, GameClock clock) : Feature
{
    public const int MostLinesInTenSeconds = 10;

    // Ten units may be drawn at once, and each be told to the room and to the guild.
    private const int MostGains = 20;

    private const int WindowMilliseconds = 10_000;

    private readonly Dictionary<int, Queue<long>> lineTimes = [], gainTimes = [];

    private Dictionary<int, int> DiscStars => field ??= tables.ById("Master/m_disc", row => row.Int("rarity"));

    public void RequireLine(Card speaker, string text)
    {
        // Townspeople say only the game's own texts.
        if (speaker.IsTownsperson) return;

        Refusal.Unless(text.Length is > 0 and <= ChatLimits.LongestLine, ApiInfoCode.BadRequest);
        Refusal.Unless(!text.Any(char.IsControl) && filter.IsDecent(text), ApiInfoCode.UnusableText);

        // A line must not look like an announcement, because the client recognises a guild's announcements by their text.
        Refusal.Unless(GainNotice.Read(text) is null, ApiInfoCode.UnusableText);
        RequirePace(lineTimes, speaker.Id, MostLinesInTenSeconds);
    }

    public void RequireGain(Player player, GainNotice gain)
    {
        Refusal.Unless(StarsOf(player, gain) >= ChatLimits.AnnouncedStars, ApiInfoCode.BadRequest);
        RequirePace(gainTimes, player.Id, MostGains);
    }

    public override void OnDisconnect(int playerId, ConnectionKind kind)
    {
        if (kind != ConnectionKind.Main) return;

        lineTimes.Remove(playerId);
        gainTimes.Remove(playerId);
    }

    private int StarsOf(Player player, GainNotice gain)
    {
        // An announcement is about either a unit or a disc. The unit's id is that of its form, as in the player's HeldForms.
        if (gain.DiscId == GainNotice.None)
            return player.HeldForms.Contains(gain.UnitId) ? core.Forms[gain.UnitId].Rarity.Stars : 0;
        if (gain.UnitId == GainNotice.None)
            return player.Discs.Exists(disc => disc.MasterId == gain.DiscId) ? DiscStars[gain.DiscId] : 0;

        return 0;
    }

    private void RequirePace(Dictionary<int, Queue<long>> timesByPerson, int personId, int most)
    {
        if (!timesByPerson.TryGetValue(personId, out var times))
        {
            times = new Queue<long>();
            timesByPerson[personId] = times;
        }

        while (times.TryPeek(out var oldest) && oldest <= clock.Steady - WindowMilliseconds) times.Dequeue();
        Refusal.Unless(times.Count < most, ApiInfoCode.TooManyLines);
        times.Enqueue(clock.Steady);
    }
}
