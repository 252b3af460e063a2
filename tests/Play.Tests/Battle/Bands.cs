namespace Yorunami.Play.Tests;

/// <summary>Teams for the battle's tests.</summary>
internal static class Bands
{
    private const int Homura = 100711, Tamaki = 101211, Ruri = 200911, Akari = 400711;
    private const int Suzuna = 300711, Gin = 500911, Mei = 400811;

    /// <summary>A team that has a union skill of two units and one of three.</summary>
    public static List<UserUnitData> Fireworks(int level) => BattleSetUp.Team(level, Homura, BattleSetUp.Minamo, Tamaki, Ruri);

    /// <summary>A team whose second unit heals the whole side.</summary>
    public static List<UserUnitData> WithHealer(int level) => BattleSetUp.Team(level, Homura, Suzuna, BattleSetUp.Minamo, Akari);

    /// <summary>The team with the healer. Its leader wears so many discs, each of which adds a skill.</summary>
    public static List<UserUnitData> WithSkillDiscs(int level, int discs)
    {
        var team = WithHealer(level);
        var records = MasterDataManage.All<MDisc>().Where(disc => disc.type == EDiscType.ACTIVE_SKILL).Take(discs);
        team[0].discDatas = [.. records.Select(Worn)];
        return team;

        DiscData Worn(MDisc record, int index)
        {
            var disc = new DiscData { equipedUnitId = team[0].unitId, slotPosition = index + 1 };
            disc.setDiscMID(record.id);
            return disc;
        }
    }

    public static List<UserUnitData> Rivals(int playerId, int level) =>
        BattleSetUp.TeamOf(playerId, level, [Gin, Mei, Akari, Suzuna]);
}
