/*
 * Holds one unit's place in a team, as UserUnitTeamData decodes it.
 */
namespace Yorunami.Client;

public sealed class TeamMemberData
{
    public int unitId { get; set; }
    public int position { get; set; }
    public int mUnitId { get; set; }
    public int lv { get; set; }
}
