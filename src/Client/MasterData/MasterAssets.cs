/*
 * Maps the path of each master asset to an entry that can load it. Calling an entry's Load with
 * the text of the asset hands a table to MasterDataManage and then runs the follow-up step, if the
 * entry has one; the language and sound files go to their own classes instead. Accepts tells
 * whether a class of records can have a table, and takes its answer from the same list, so a new
 * table needs only one new line here.
 */
namespace Yorunami.Client;

/// <summary>
/// Lists the master assets: the files with the game's data, most of which are tables. It says how each is loaded.
/// </summary>
internal static class MasterAssets
{
    /// <summary>
    /// Part of every key in ByPath, so a lookup needs the full path without a file extension, such
    /// as "MasterCsvs/Master/m_item".
    /// </summary>
    private const string Folder = "MasterCsvs/";

    /// <summary>
    /// Each path may occur only once, since ToDictionary throws on a duplicate key, and an
    /// exception in a static initializer makes the whole class unusable. This field must also stay
    /// above AcceptedRecords: static fields are initialized from top to bottom, and that set is
    /// built from these entries.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Entry> ByPath = new Entry[]
    {
        Table<AdvertData>("AdvertData"),

        Table<MArenaAccumulationReward>("Arena/m_arena_accumulation_reward"),
        Table<MArenaClass>("Arena/m_arena_class"),
        Table<MArenaReward>("Arena/m_arena_reward"),
        Table<MArenaTopReward>("Arena/m_arena_top_reward"),

        Table<MBattleCamera>("CameraWork/m_battle_camera"),
        Table<MCameraEffect>("CameraWork/m_camera_effect"),
        Table<MCameraEffectKind>("CameraWork/m_camera_effect_kind"),
        Table<MCameraInfo>("CameraWork/m_camera_info"),
        Table<MCameraPath>("CameraWork/m_camera_path"),
        Table<MCameraEffectConditions>("CameraWork/m_send_camera_conditions"),

        Table<MGameHelp>("InitLoad/m_game_help"),
        Table<MTips>("InitLoad/m_tips"),
        Table<MTipsBg>("InitLoad/m_tips_bg"),
        Table<MUrls>("InitLoad/m_urls"),
        new(Folder + "InitLoad/M_Language", Record: null, text => LanguageManager.Init(text)),
        new(Folder + "InitLoad/sound", Record: null, text => SoundDto.GetInstance().Init(text)),

        Table<MAchievement>("Master/m_achievement"),
        Table<MAchievementDaily>("Master/m_achievement_daily"),
        Table<MDisc>("Master/m_disc"),
        Table<MDiscSystem>("Master/m_disc_system"),
        Table<MEffectList>("Master/m_effect_list"),
        Table<MGacha>("Master/m_gacha", then: RefreshGachaBadge),
        Table<MGachaDeck>("Master/m_gacha_deck"),
        Table<MEffect>("Master/m_game_effect_data"),
        Table<MGaybar>("Master/m_gaybar"),
        Table<MinvitationRule>("Master/m_invitation_rule"),
        Table<MItem>("Master/m_item"),
        Table<MItemEvolutionMaterialPanel>("Master/m_item_evolution_material_panel"),
        Table<MLoginBonusBegin>("Master/m_login_bonus_beginner"),
        Table<MLoginBonusDaily>("Master/m_login_bonus_daily"),
        Table<MLoginBonusSpecial>("Master/m_login_bonus_special"),
        Table<MMainTutorialStep>("Master/m_main_tutorial_step"),
        Table<MMusicStyle>("Master/m_music_style"),
        Table<MNgWord>("Master/m_ngword"),
        Table<MNpcRole>("Master/m_npc_role"),
        Table<MPlayerRank>("Master/m_player_rank"),
        Table<MResourceType>("Master/m_resource_type"),
        Table<MReward>("Master/m_reward"),
        Table<MRewardDetail>("Master/m_reward_detail"),

        Table<MPVPWinsReward>("Pvp/m_pvp_wins_reward"),

        Table<MChapter>("Quest/m_chapter"),
        Table<MDungeonQuest>("Quest/m_dungeon_quest"),
        Table<MEnemy>("Quest/m_enemy"),
        Table<MQuest>("Quest/m_quest"),
        Table<MQuestHard>("Quest/m_quest_hard"),
        Table<MTreasureBoxRarity>("Quest/m_treasure_box_rarity"),

        Table<MRaidBoss>("RaidBoss/m_raid_boss"),
        Table<MRaidBossPtReward>("RaidBoss/m_raid_boss_pt_reward"),
        Table<MRaidBossSocietyPtReward>("RaidBoss/m_raid_boss_society_pt_reward"),

        Table<MDiscontShop>("Shop/m_discount_shop"),
        Table<MPVPShop>("Shop/m_exchange_shop"),
        Table<MProductPackage>("Shop/m_product_package"),
        Table<MShop>("Shop/m_shop"),
        Table<MShopProduct>("Shop/m_shop_product"),

        Table<MActiveSkill>("Skill/m_active_skill"),
        Table<MAttachBuff>("Skill/m_attach_buff"),
        Table<MAttachBuffCategory>("Skill/m_attach_buff_category"),
        Table<MPassiveSkill>("Skill/m_passive_skill"),
        Table<MUnionSkill>("Skill/m_union_skill"),
        Table<MUnionSkillBreakdown>("Skill/m_union_skill_breakdown"),

        Table<MUnit>("Unit/m_unit"),
        Table<MUnitAttribute>("Unit/m_unit_attribute"),
        Table<MUnitBase>("Unit/m_unit_base"),
        Table<MUnitEvolution>("Unit/m_unit_evolution"),
        Table<MUnitLevel>("Unit/m_unit_level"),
        Table<MUnitLine>("Unit/m_unit_line"),
        Table<MUnitRarity>("Unit/m_unit_rarity"),
        Table<MUnitSlotPattern>("Unit/m_unit_slot_pattern"),
        Table<MUnitStructureList>("Unit/m_unit_structure_list"),
        Table<MUnitType>("Unit/m_unit_type"),
    }.ToDictionary(asset => asset.Path);

    // The classes of records that can have a table. The game has none for login bonus packages, but accepts one.
    private static readonly IReadOnlySet<Type?> AcceptedRecords =
        ByPath.Values.Select(asset => asset.Record).Append(typeof(MLoginBonusPackage)).ToHashSet();

    /// <summary>
    /// Compares the exact class, not its base classes: MLoginBonusDaily is accepted, but
    /// MDatedLoginBonus is not, because no entry names it.
    /// </summary>
    public static bool Accepts(Type record) => AcceptedRecords.Contains(record);

    /// <summary>
    /// Builds an entry without loading anything yet. Table&lt;MItem&gt;("Master/m_item") gets the
    /// path "MasterCsvs/Master/m_item" and the record class MItem. The lambda keeps T, so whoever
    /// calls Load needs to know only the path and not the class.
    /// </summary>
    private static Entry Table<T>(string path, Action? then = null) where T : MDataCache, new() =>
        new(Folder + path, typeof(T), text =>
        {
            MasterDataManage.Load<T>(text);
            // Has to come after the load, since it may depend on the new rows: the gacha badge
            // would otherwise be worked out from the table as it was before. If the load throws,
            // this step is skipped.
            then?.Invoke();
        });

    // The table may have brought a gacha that the player hasn't seen yet.
    private static void RefreshGachaBadge() => MyPageManager.GetInstance().gachaIsNew = NewIconManager.GetInstance().GachaIsNew();

    /// <param name="Record">The class of the records in its table, or null if it holds something else.</param>
    public sealed record Entry(string Path, Type? Record, Action<string> Load);
}
