namespace Yorunami.Client;

/// <summary>The columns that all three quest tables have: the name of a quest, and how its battle is staged.</summary>
public abstract class MQuestStaging : MDataCache
{
    public int id { get; private set; }
    public string name { get; private set; } = "";
    public string description { get; private set; } = "";
    public string generalCamera { get; private set; } = "";
    public string bossCamera { get; private set; } = "";

    /// <summary>The key of the effect with which the boss enters.</summary>
    public string bossStageShow { get; private set; } = "";

    /// <summary>How much HP the heroes regain between two waves, in per cent of their maximum.</summary>
    public int hpRecoveryScale { get; private set; }

    /// <summary>By how many seconds the cooldowns of the heroes' skills are shortened between two waves.</summary>
    public int skillsCD { get; private set; }

    public string bgSound { get; private set; } = "";
    public string Enemy_Position_normal { get; private set; } = PackedPaths.EnemyFormation;
    public string Enemy_Position_subboss { get; private set; } = PackedPaths.EnemyFormation;
    public string Enemy_Position_bigboss { get; private set; } = PackedPaths.EnemyFormation;
    public string Friend_Position_normal { get; private set; } = PackedPaths.FriendFormation;
    public string Friend_Position_subboss { get; private set; } = PackedPaths.FriendFormation;
    public string Friend_Position_bigboss { get; private set; } = PackedPaths.FriendFormation;

    public NPCBattleNovra battleNovra { get; private set; } = new();

    /// <summary>The tint of the battle map.</summary>
    public Color color { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        name = row[4];
        description = row[5];
        generalCamera = row[47];
        bossCamera = row[48];
        bossStageShow = row[49];
        hpRecoveryScale = row.Int(50);
        skillsCD = row.Int(51);
        bgSound = row[52];
        Enemy_Position_normal = row[53];
        Enemy_Position_subboss = row[54];
        Enemy_Position_bigboss = row[55];
        Friend_Position_normal = row[56];
        Friend_Position_subboss = row[57];
        Friend_Position_bigboss = row[58];
        cacheKey = id;
        var tint = row.Triple(46, '|') / 255;
        color = new Color(tint.X, tint.Y, tint.Z);
        battleNovra = new NPCBattleNovra
        {
            novraPreBattle = row[40],
            novraFirstStartTop = row[41],
            novraFirstStartBottom = row[42],
            novraLastEndTop = row[43],
            novraLastEndBottom = row[44],
            novraWin = row[45],
        };
    }
}
