namespace Yorunami.Server;

/// <summary>What may be said, and how often.</summary>
internal sealed class LineRules(WordFilter filter, CoreTables units, GameTables tables, GameClock clock) : Feature
{
    public const int MostLines = 10;

    // Ten summons at once, each told to the room and to the guild.
    private const int MostGains = 20;

    private const int WindowMilliseconds = 10_000;

    private readonly Dictionary<int, Queue<long>> lineTimes = [], gainTimes = [];

    private Dictionary<int, int> DiscStars => field ??= tables.ById("Master/m_disc", row => row.Int("rarity"));

    /// <summary>The townspeople's lines are the game's own texts.</summary>
    public void RequireLine(Card speaker, string text)
    {
        if (speaker.IsTownsperson) return;
        Refusal.Unless(text.Length is > 0 and <= ChatLimits.LongestLine, ApiInfoCode.BadRequest);
        Refusal.Unless(!text.Any(char.IsControl) && filter.IsDecent(text), ApiInfoCode.UnusableText);

        // The guild's screens know a notice by its text alone.
        Refusal.Unless(GuildNotice.Read(text) is null, ApiInfoCode.UnusableText);
        Count(lineTimes, speaker.Id, MostLines);
    }

    public void RequireGain(Player player, GuildNotice gain)
    {
        var stars = gain switch
        {
            { DiscId: GuildNotice.None } when player.HeldForms.Contains(gain.UnitId) => units.Forms[gain.UnitId].Rarity.Stars,
            { UnitId: GuildNotice.None } when player.Discs.Exists(disc => disc.MasterId == gain.DiscId) => DiscStars[gain.DiscId],
            _ => 0,
        };
        Refusal.Unless(stars >= ChatLimits.AnnouncedStars, ApiInfoCode.BadRequest);
        Count(gainTimes, player.Id, MostGains);
    }

    public override void OnDisconnect(int playerId, ConnectionKind kind)
    {
        if (kind == ConnectionKind.Main)
        {
            lineTimes.Remove(playerId);
            gainTimes.Remove(playerId);
        }
    }

    private void Count(Dictionary<int, Queue<long>> timesByPerson, int personId, int most)
    {
        var times = timesByPerson[personId] = timesByPerson.GetValueOrDefault(personId) ?? [];
        while (times.TryPeek(out var oldest) && oldest <= clock.Steady - WindowMilliseconds) times.Dequeue();
        Refusal.Unless(times.Count < most, ApiInfoCode.TooFast);
        times.Enqueue(clock.Steady);
    }
}
