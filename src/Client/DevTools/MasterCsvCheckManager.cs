/*
 * Builds one JSON text with three levels: table name, column name, rule. A rule that is an array
 * lists the allowed values, and a rule that is an object names another table and the column to
 * look in. The first use of the instance runs the constructor, which calls InitCheckStr, and that
 * method gathers the shared pieces and serializes them into checkStr. The serializer writes member
 * names unchanged, so renaming a member of an anonymous object renames a table or column in the
 * JSON.
 */
using System.Text.Json;

namespace Yorunami.Client;

/// <summary>
/// Rules for the values of some master tables, as JSON. The rule for a column has either the allowed values, or a column of
/// another table that must contain each value. An id of 0 stands for none, and is allowed everywhere.
/// </summary>
[Unused("Only a test needs the rules, to check the tables")]
public sealed class MasterCsvCheckManager
{
    private static readonly PerHost<MasterCsvCheckManager?> Kept = new();

    /// <summary>
    /// Fills checkStr at once, so that a caller of instance gets the finished text without calling
    /// InitCheckStr.
    /// </summary>
    private MasterCsvCheckManager() => InitCheckStr();

    public static MasterCsvCheckManager instance => Kept.Value ??= new();

    public string checkStr { get; private set; } = "";

    private static int[] Elements => Between(0, 5);

    /// <summary>
    /// The casts make the JSON hold numbers instead of enum members. Each range takes in both ends
    /// and every number between them, so it relies on the numeric order of EffectPos.
    /// </summary>
    private static int[] EffectPlaces =>
    [
        (int)EffectPos.UNKONW,
        .. Between((int)EffectPos.FriendSkillHitPos, (int)EffectPos.FriendBodySlot),
        .. Between((int)EffectPos.FriendCenter, (int)EffectPos.EnemyCenter),
        .. Between((int)EffectPos.EnemySkillHitPos, (int)EffectPos.EnemyBodySlot),
    ];

    /// <summary>
    /// The type is object, and the serializer then writes the members of the actual value. In
    /// scene, "A01" becomes "Maps/A01/A01_Map".
    /// </summary>
    private static object Quests => new
    {
        m_chapter_id = IdIn("m_chapter"),
        m_enemy_id_1 = IdIn("m_enemy"),
        m_enemy_id_2 = IdIn("m_enemy"),
        m_enemy_id_3 = IdIn("m_enemy"),
        m_enemy_id_4 = IdIn("m_enemy"),
        m_enemy_id_5 = IdIn("m_enemy"),
        m_enemy_id_6 = IdIn("m_enemy"),
        m_enemy_id_boss = IdIn("m_enemy"),
        scene = "A01 A02 B01 B02 B03 B04 B05 B06 B07 E02".Split(' ').Select(map => $"Maps/{map}/{map}_Map"),
        last_wave_drop_treasure_box_id = IdIn("m_treasure_box"),
        treasure_box_id_1 = IdIn("m_treasure_box"),
        treasure_box_id_2 = IdIn("m_treasure_box"),
        treasure_box_id_3 = IdIn("m_treasure_box"),
        treasure_box_id_4 = IdIn("m_treasure_box"),
        general_camera = new[] { "General1", "General2", "General3" },
    };

    /// <summary>
    /// The active skills repeat these three columns beside two of their own, so a change here
    /// doesn't reach them.
    /// </summary>
    private static object Skills =>
        new { m_elemental_id = Elements, m_effect_id = IdIn("m_effect_list"), m_attach_buff_id = IdIn("m_attach_buff") };

    /// <summary>
    /// Only effect_id refers to a column other than id, so its rule is written out instead of
    /// coming from IdIn.
    /// </summary>
    public void InitCheckStr() => checkStr = JsonSerializer.Serialize(new
    {
        m_disc = new { m_disc_system_id = IdIn("m_disc_system"), type = Between(0, 4), value_target = Between(0, 14) },
        m_effect_list = new
        {
            effect_id = new { m_game_effect_data = "effect_id" },
            in_state = Between(0, 10),
            out_state = Between(0, 10),
            effect_pos = EffectPlaces,
        },
        m_quest = Quests,
        m_quest_hard = Quests,
        m_active_skill = new
        {
            m_elemental_id = Elements,
            m_effect_id = IdIn("m_effect_list"),
            m_attach_buff_id = IdIn("m_attach_buff"),
            condition_value_type = Between(0, 5),
            condition_type = Between(0, 5),
        },
        m_passive_skill = Skills,
        m_attach_buff = new
        {
            m_elemental_id = Elements,
            start_type = Between(0, 2),
            execute_type = Between(1, 2),
            continue_type = Between(1, 2),
            m_effect_id = IdIn("m_effect_list"),
            condition_type = Between(0, 2),
            condition_target = Between(0, 4),
            replace_target = Between(0, 4),
            rejected_target = Between(0, 4),
        },
        m_union_skill_breakdown = new { m_union_skill_id = IdIn("m_union_skill"), union_type = Between(1, 4) },
        m_union_skill = Skills,
        m_unit = new
        {
            m_unit_base_id = IdIn("m_unit_base"),
            m_unit_rarity_id = IdIn("m_unit_rarity"),
            m_unit_evolution_id = IdIn("m_unit_evolution"),
            m_unit_id_after_evolution = IdIn("m_unit"),
            m_unit_id_after_awake = IdIn("m_unit"),
            m_unit_slot_pattern_id = IdIn("m_unit_slot_pattern"),
        },
        m_unit_base = new
        {
            m_elemental_id = Elements,
            m_unit_structure_list_id = IdIn("m_unit_structure_list"),
            m_unit_attribute_id = IdIn("m_unit_attribute"),
            m_unit_type_id = IdIn("m_unit_type"),
            m_disc_id_skill_a = IdIn("m_disc"),
            m_disc_id_skill_b = IdIn("m_disc"),
            m_disc_id_skill_c = IdIn("m_disc"),
            center_slot_reference = Between(1, 3),
            m_unit_category_id = IdIn("m_unit_category"),
            m_unit_id_atlas = IdIn("m_unit"),
        },
    });

    /// <summary>
    /// A dictionary lets the table's name become the JSON key: IdIn("m_enemy") gives
    /// {"m_enemy":"id"}.
    /// </summary>
    private static Dictionary<string, string> IdIn(string table) => new() { [table] = "id" };

    /// <summary>
    /// Range expects a count, so 1 is added to include the last value: Between(1, 4) counts 4
    /// numbers from 1. A last value more than one below the first makes Range throw.
    /// </summary>
    private static int[] Between(int first, int last) => [.. Enumerable.Range(first, last - first + 1)];
}
