namespace Yorunami.Server;

/// <summary>A guild as it stands now. Its id is never given to another guild.</summary>
/// <param name="Style">How the guild plays: 1 easy-going, 2 keen, 3 for beginners.</param>
/// <param name="IsOpen">Whether the guild takes applicants in without asking its master.</param>
/// <param name="DisbandTime">When the guild ends, or 0 unless its master has decided to disband it.</param>
internal sealed record Guild(
    int Id, string Name, string Icon, int Style, bool IsOpen, string Description, string Message,
    int MasterId, int FounderId, int Places, long Created, long DisbandTime, int MemberCount, int RankSum)
{
    public const string Select = """
        SELECT guilds.*,
            (SELECT count(*) FROM members WHERE guild = guilds.id) AS member_count,
            (SELECT total(rank) FROM members JOIN cards ON cards.id = player WHERE guild = guilds.id)
        FROM guilds
        """;

    private const int RanksPerLevel = 25;

    public int Level => 1 + RankSum / RanksPerLevel;

    public bool IsFull => MemberCount >= Places;

    public bool IsDisbanding => DisbandTime != 0;
}
