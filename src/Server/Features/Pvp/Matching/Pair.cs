namespace Yorunami.Server;

/// <summary>Two partners, while they choose their union skills and then wait for rivals.</summary>
internal sealed class Pair(Entrant first, Entrant second, Camp camp, long formed)
{
    public List<Entrant> Members { get; } = [first, second];

    /// <summary>None if the members are in both, or in neither.</summary>
    public Camp Camp => camp;

    public long Formed => formed;

    /// <summary>Those who have not said that they are ready.</summary>
    public HashSet<int> Choosing { get; } = [first.Id, second.Id];

    /// <summary>None while somebody is choosing.</summary>
    public long? ReadySince { get; set; }

    public int Townspeople => Members.Count(member => member.IsTownsperson);

    public bool Has(int playerId) => playerId == first.Id || playerId == second.Id;
}
