/*
 * Turns one row of the dungeon quest table into a record. The base class reads the id, the texts
 * and the battle staging, and Decode here adds the enemies, rewards and treasure boxes from the
 * columns between. Columns are found by number alone, so a column moved in the table has to be
 * moved here too. The layout mostly follows that of MChapterQuest, but some columns differ in
 * meaning or in how strictly they are read.
 */
namespace Yorunami.Client;

/// <summary>A quest of a dungeon. The dungeons themselves come from the server.</summary>
public sealed class MDungeonQuest : MQuestStaging
{
    public int m_dungeon_id { get; private set; }
    public int quest_index { get; private set; }
    public int next_m_quest_id { get; private set; }

    /// <summary>How much stamina the quest costs.</summary>
    public int mission_en { get; private set; }

    public int battle_num { get; private set; }
    public int m_enemy_id_1 { get; private set; }
    public int appearance_rate_1 { get; private set; }
    public int m_enemy_id_2 { get; private set; }
    public int appearance_rate_2 { get; private set; }
    public int m_enemy_id_3 { get; private set; }
    public int appearance_rate_3 { get; private set; }
    public int m_enemy_id_4 { get; private set; }
    public int appearance_rate_4 { get; private set; }
    public int m_enemy_id_5 { get; private set; }
    public int appearance_rate_5 { get; private set; }
    public int m_enemy_id_6 { get; private set; }
    public int appearance_rate_6 { get; private set; }
    public int enemy_num_min { get; private set; }
    public int enemy_num_max { get; private set; }
    public int m_enemy_id_boss { get; private set; }
    public int clear_reward_player_exp { get; private set; }
    public string scene { get; private set; } = "";

    /// <summary>The chance in per cent that the last wave drops its own treasure box.</summary>
    public float last_wave_drop_rate { get; private set; }
    public int last_wave_drop_treasure_box_id { get; private set; }
    public int treasure_box_id_1 { get; private set; }
    public int treasure_box_id_2 { get; private set; }
    public int treasure_box_id_3 { get; private set; }
    public int treasure_box_id_4 { get; private set; }

    // The chances in per cent that a wave drops these four boxes.
    public float drop_box_1_rate { get; private set; }
    public float drop_box_2_rate { get; private set; }
    public float drop_box_3_rate { get; private set; }
    public float drop_box_4_rate { get; private set; }
    public bool is_great_boss { get; private set; }
    public bool is_show_warning { get; private set; }
    public int m_reward_id_first_clear { get; private set; }

    // Dungeons have no sub-boss, whatever their columns hold.
    public int sub_boss_weave_index => 0;
    public int m_enemy_id_sub_boss => 0;

    public override void Decode(TableReader row)
    {
        // Reads columns 0, 4, 5 and 40 to 58, and sets cacheKey from the id. No line below sets
        // the key, so this call can't be dropped.
        base.Decode(row);
        m_dungeon_id = row.Int(1);
        quest_index = row.Int(2);
        next_m_quest_id = row.Int(3);
        mission_en = row.Int(6);
        battle_num = row.Int(7);
        // Ids and rates alternate: enemy n has its id in column 6 + 2n and its rate in the next
        // one, so enemy 4 is in columns 14 and 15.
        m_enemy_id_1 = row.Int(8);
        appearance_rate_1 = row.Int(9);
        m_enemy_id_2 = row.Int(10);
        appearance_rate_2 = row.Int(11);
        m_enemy_id_3 = row.Int(12);
        appearance_rate_3 = row.Int(13);
        m_enemy_id_4 = row.Int(14);
        appearance_rate_4 = row.Int(15);
        m_enemy_id_5 = row.Int(16);
        appearance_rate_5 = row.Int(17);
        m_enemy_id_6 = row.Int(18);
        appearance_rate_6 = row.Int(19);
        enemy_num_min = row.Int(20);
        enemy_num_max = row.Int(21);
        // Columns 22 and 23 are skipped, since in the story tables they hold the sub-boss.
        m_enemy_id_boss = row.Int(24);
        // In the story tables this column is the id of the clear reward, so the two can't share
        // one reading.
        clear_reward_player_exp = row.Int(25);
        scene = row[26];
        last_wave_drop_rate = row.Float(27);
        last_wave_drop_treasure_box_id = row.Int(28);
        // Box n has its id in column 28 + n and its chance in column 32 + n, so box 3 uses columns
        // 31 and 35.
        treasure_box_id_1 = row.Int(29);
        treasure_box_id_2 = row.Int(30);
        treasure_box_id_3 = row.Int(31);
        treasure_box_id_4 = row.Int(32);
        drop_box_1_rate = row.Float(33);
        drop_box_2_rate = row.Float(34);
        drop_box_3_rate = row.Float(35);
        drop_box_4_rate = row.Float(36);
        is_great_boss = row.OptionalNumberFlag(37);
        is_show_warning = row.OptionalNumberFlag(38);
        // Read strictly, whereas MChapterQuest takes a cell that is no number as 0.
        m_reward_id_first_clear = row.Int(39);
    }
}
