namespace Yorunami.Server;

/// <summary>Two partners, while they choose their union skills and then wait for rivals.</summary>
internal sealed class Pair(Entrant first, Entrant second, Camp camp, long formed)
{
    public List<Entrant> Members { get; } = [first, second];

    /// <summary>The camp for which the pair fights, or None if neither member has one.</summary>
    public Camp Camp => camp;

    public long Formed => formed;

    public HashSet<int> Choosing { get; } = [first.Id, second.Id];

    /// <summary>Since when both members have been ready, or null while one of them is choosing.</summary>
    public long? ReadySince { get; set; }

    public int TownspersonCount => Members.Count(member => member.IsTownsperson);

    public bool Has(int playerId) => playerId == first.Id || playerId == second.Id;
}
