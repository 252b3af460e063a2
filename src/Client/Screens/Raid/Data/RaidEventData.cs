using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A raid boss that a member of the guild has found. The properties have the names that the server uses.</summary>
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

    /// <summary>The HP that the boss has left.</summary>
    public int remainderBlood { get; set; }

    /// <summary>When the boss was found, in milliseconds of the server's clock.</summary>
    public long startTime { get; set; }

    /// <summary>When the boss escapes, in milliseconds of the server's clock.</summary>
    public long endTime { get; set; }

    /// <summary>The energy that a fight costs the player, or 0 if the fight is free or its cost isn't known yet.</summary>
    public int raidEn { get; set; }

    /// <summary>The damage that the player has done in the present or the last fight.</summary>
    public int hitHp { get; set; }

    /// <summary>Points for the player, and as many for the guild. The server never sends any, so this is 0.</summary>
    public int getPt { get; set; }

    /// <summary>By how much the guild's points for this boss were multiplied.</summary>
    public int ptRate { get; set; } = 1;

    public RaidEventStatus status { get; set; }

    // These are fields, because flags of a reply are only read into fields, not into properties.
    /// <summary>Whether anybody has beaten the boss.</summary>
    public bool isDeath;

    /// <summary>What the player has done: found the boss, beaten it, or fought it.</summary>
    public bool findFlag, killFlag, attackFlag;

    /// <summary>Whether the finder has called the guild for help.</summary>
    public bool isHelp;

    /// <summary>Whether the player has won the present or the last fight.</summary>
    public bool isWin;

    /// <summary>The same as <see cref="id"/>. Some replies call it so.</summary>
    public string foundRecordId
    {
        get => id;
        set => id = value;
    }

    public MRaidBoss? baseData => MasterDataManage.GetMasterData<MRaidBoss>(bossId);
    public int surHp => remainderBlood;

    /// <summary>The seconds until the boss escapes.</summary>
    public int SurTime => (int)(endTime / 1000 - GlobalManager.GetInstance().NowTotalSeconds);

    public void Decode(JsonObject data) => GameUtilTool.Decode(this, data);

    public void CleanBattleCache()
    {
        hitHp = 0;
        getPt = 0;
    }
}
