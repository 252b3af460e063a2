using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A participant of the arena: the player, an opponent, or a past opponent from the combat log.</summary>
public sealed class ArenaPlayerData : KnownPlayer
{
    public ArenaPlayerData() => Card = new() { Rank = 1 };

    public int playerId => Card.Id;
    public int arenaClass { get; set; } = 1;
    public int classExp { get; set; }

    // The fights won and lost this week, the mean level of the team, and the most points from one fight. No screen shows them.
    public int cycleWin { get; private set; }
    public int cycleDefeat { get; private set; }
    public int fightVal { get; private set; }
    public int maxGainPoint { get; private set; }

    /// <summary>The leader of the player's own arena team. Opponents have none here.</summary>
    public UserUnitData? mainUnit => Card.MainUnit;

    public List<UserUnitData> userUnitDataList { get; private set; } = [];

    /// <summary>How much experience the present class takes until the next one.</summary>
    public int maxExp => ClassData?.maxExp ?? 1;

    public string ClassName => ClassData?.description ?? "";

    private MArenaClass? ClassData => MasterDataManage.GetMasterData<MArenaClass>(arenaClass);

    public void ReadDataMe(JsonObject dicData)
    {
        Card = PlayerCard.Of(DataManage.Player, UnitTeamManager.GetInstance().GetNowArenaLeaderUnit());
        arenaClass = dicData.Int("arenaClass", arenaClass);
        classExp = dicData.Int("classExp", classExp);
        cycleWin = dicData.Int("cycleWin", cycleWin);
        cycleDefeat = dicData.Int("cycleDefeat", cycleDefeat);
        fightVal = dicData.Int("fightVal", fightVal);
        maxGainPoint = dicData.Int("maxGainPoint", maxGainPoint);
    }

    public void ReadData(JsonObject dicData)
    {
        dicData.RequireKeys("rank");

        // An opponent's record begins with the same fields as an entry of the combat log.
        ReadDataOfCombatLog(dicData);
        arenaClass = dicData.Int("arenaClass", arenaClass);
        userUnitDataList = UserUnitData.DecodeTeam(dicData.Array("unit_data"), UnitOrigin.ArenaOpponent);
    }

    public void ReadDataOfCombatLog(JsonObject dicData)
    {
        dicData.RequireKeys("name");

        // If the record has no gender, With keeps the one that is set here.
        Card = (Card with { Gender = UIIconFactory.Woman }).With(dicData);
    }

    public string GetCombatLogStr() => ArenaTexts.Write(ToCombatLog());

    // The combat log has always stored the gender as a text, unlike the id.
    internal JsonObject ToCombatLog() =>
        new() { ["playerId"] = playerId, ["name"] = name, ["snsIconUrl"] = snsIconUrl, ["gender"] = $"{gender}" };
}
