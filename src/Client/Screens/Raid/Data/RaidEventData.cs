using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A raid boss that a member of the guild has found. Its members bear the names of their keys on the wire.</summary>
public sealed class RaidEventData
{
    public RaidEventData(int bossId) => this.bossId = bossId;

    public RaidEventData(JsonObject data) => Decode(data);

    public string id { get; set; } = "";
    public int societyId { get; set; }
    public int finderId { get; set; }
    public string finderName { get; set; } = "";
    public string finderIcon { get; set; } = "";
    public int finderGender { get; set; }
    public int bossId { get; set; }
    public int remainderBlood { get; set; }
    public long startTime { get; set; }

    /// <summary>When the boss escapes.</summary>
    public long endTime { get; set; }

    /// <summary>The energy that a fight costs the player.</summary>
    public int raidEn { get; set; }

    /// <summary>The damage dealt in the current or last fight.</summary>
    public int hitHp { get; set; }

    public int getPt { get; set; }

    /// <summary>How many times over its calming counted for the guild.</summary>
    public int ptRate { get; set; } = 1;

    public RaidEventStatus status { get; set; }

    // Decoding by name fills flags only as fields.
    public bool isDeath;
    public bool findFlag;
    public bool killFlag;
    public bool attackFlag;
    public bool isHelp;
    public bool isWin;

    public string foundRecordId
    {
        get => id;
        set => id = value;
    }

    public MRaidBoss? baseData => MasterDataManage.GetMasterData<MRaidBoss>(bossId);
    public int surHp => remainderBlood;

    /// <summary>Seconds until the boss escapes.</summary>
    public int SurTime => (int)(endTime / 1000 - GlobalManager.GetInstance().NowTotalSeconds);

    public void Decode(JsonObject data) => GameUtilTool.Decode(this, data);

    public void CleanBattleCache() => hitHp = getPt = 0;
}
