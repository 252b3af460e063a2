namespace Yorunami.Client;

/// <summary>A quest of a dungeon. The quests of an event come from the server, and all others from the tables.</summary>
public sealed class DungeonQuest : IQuestStaging
{
    public int id { get; set; }
    public int m_dungeon_id { get; set; }
    public int quest_index { get; set; }
    public int next_m_quest_id { get; set; }
    public string name { get; set; } = "";
    public string description { get; set; } = "";

    /// <summary>How much stamina the quest takes.</summary>
    public int mission_en { get; set; }

    /// <summary>How many festival coins each clear gives. It is 0 outside an event.</summary>
    public int clear_coins { get; set; }

    /// <summary>How many waves of enemies the quest has.</summary>
    public int battle_num { get; set; }

    public string battleScene { get; set; } = "";
    public bool is_great_boss { get; set; }
    public bool is_show_warning { get; set; }
    public NPCBattleNovra battleNovra { get; set; } = new();

    /// <summary>The tint of the light on the battle's map.</summary>
    public Color color { get; set; }

    public string generalCamera { get; set; } = "";
    public string bossCamera { get; set; } = "";

    /// <summary>The key of the effect with which the boss appears. A key without an effect, such as "0", shows none.</summary>
    public string bossStageShow { get; set; } = "";

    /// <summary>How much HP the heroes regain between two waves, in per cent of their maximum.</summary>
    public int hpRecoveryScale { get; set; }

    /// <summary>By how many seconds the cooldowns of the heroes' skills are shortened between two waves.</summary>
    public int skillsCD { get; set; }

    public string bgSound { get; set; } = "";
    public string Enemy_Position_normal { get; set; } = PackedPaths.EnemyFormation;
    public string Enemy_Position_subboss { get; set; } = PackedPaths.EnemyFormation;
    public string Enemy_Position_bigboss { get; set; } = PackedPaths.EnemyFormation;
    public string Friend_Position_normal { get; set; } = PackedPaths.FriendFormation;
    public string Friend_Position_subboss { get; set; } = PackedPaths.FriendFormation;
    public string Friend_Position_bigboss { get; set; } = PackedPaths.FriendFormation;

    bool IQuestStaging.isGreatBoss => is_great_boss;

    public void DecodeByCSV(MDungeonQuest row)
    {
        id = row.id;
        m_dungeon_id = row.m_dungeon_id;
        quest_index = row.quest_index;
        next_m_quest_id = row.next_m_quest_id;
        name = row.name;
        description = row.description;
        mission_en = row.mission_en;
        battle_num = row.battle_num;
        battleScene = row.scene;
        is_great_boss = row.is_great_boss;
        is_show_warning = row.is_show_warning;
        battleNovra = row.battleNovra;
        color = row.color;
        generalCamera = row.generalCamera;
        bossCamera = row.bossCamera;
        bossStageShow = row.bossStageShow;
        hpRecoveryScale = row.hpRecoveryScale;
        skillsCD = row.skillsCD;
        bgSound = row.bgSound;
        Enemy_Position_normal = row.Enemy_Position_normal;
        Enemy_Position_subboss = row.Enemy_Position_subboss;
        Enemy_Position_bigboss = row.Enemy_Position_bigboss;
        Friend_Position_normal = row.Friend_Position_normal;
        Friend_Position_subboss = row.Friend_Position_subboss;
        Friend_Position_bigboss = row.Friend_Position_bigboss;
    }

    public void DecodeByString(string text)
    {
        var fields = new CompactText(text);
        id = fields.Int(0);
        quest_index = fields.Int(1);
        next_m_quest_id = fields.Int(2);
        name = fields.Text(3);
        description = fields.Text(4);
        mission_en = fields.Int(5);
        battle_num = fields.Int(6);
        battleScene = fields.Text(7);
        is_great_boss = fields.Flag(8);
        is_show_warning = fields.Flag(9);
        m_dungeon_id = fields.Int(10);
        battleNovra = new NPCBattleNovra
        {
            novraPreBattle = fields.Text(11),
            novraFirstStartTop = fields.Text(12),
            novraFirstStartBottom = fields.Text(13),
            novraLastEndTop = fields.Text(14),
            novraLastEndBottom = fields.Text(15),
            novraWin = fields.Text(16),
        };
        DecodeStaging(fields);
    }

    // The fields of the formations are never empty, so they need no default.
    private void DecodeStaging(CompactText fields)
    {
        var tint = new CompactText(fields.Text(17, "255|255|255"), '|');
        color = new Color(Channel(0), Channel(1), Channel(2));
        generalCamera = fields.Text(18, "General1");
        bossCamera = fields.Text(19, "Boss");
        bossStageShow = fields.Text(20, "0");
        hpRecoveryScale = fields.Int(21);
        skillsCD = fields.Int(22);
        bgSound = fields.Text(23);
        Enemy_Position_normal = fields.Text(24);
        Enemy_Position_subboss = fields.Text(25);
        Enemy_Position_bigboss = fields.Text(26);
        Friend_Position_normal = fields.Text(27);
        Friend_Position_subboss = fields.Text(28);
        Friend_Position_bigboss = fields.Text(29);

        float Channel(int index) => TypedValue.Decimal(tint[index]) / 255;
    }
}
