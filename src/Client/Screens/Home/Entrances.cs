/*
 * Turns prefab paths into open screens, mostly through two private helpers. Open shows one screen
 * and may give it a starting tab; OpenChain creates several, links them through nextGameView and
 * opens the first. Shop, SpecialMap and the arena methods don't check whether the player has
 * unlocked the screen, so callers such as AdvertItem test that before they call.
 */
namespace Yorunami.Client;

/// <summary>Opens the screens to which the home screen's buttons, menus and banners lead.</summary>
public static class Entrances
{
    /// <summary>
    /// Both conditions must hold. A rank equal to the required one is enough.
    /// </summary>
    public static bool IsBattleModeOpen =>
        PlayerData.isOpenArena && DataManage.Player.rank >= DataManage.Parameters.arenaPvpRankCondition;

    public static string BattleModeRankText =>
        LanguageManager.Get("jingjichangweikaifang", DataManage.Parameters.arenaPvpRankCondition);

    /// <summary>
    /// The sound follows the action, so an action that throws is not heard.
    /// </summary>
    public static void ByTap(Action enter)
    {
        enter();
        UiSound.Tap();
    }

    public static void WorldMap() => Open(PrefabPaths.MAPWORLD_QUEST_SCRIPT_PATH);

    public static void SpecialMap(int tab) => Open(PrefabPaths.MAPSPECIAL_QUEST_PATH, tab);

    public static void QuestStandby() => OpenChain(PrefabPaths.MAPWORLD_QUEST_SCRIPT_PATH, PrefabPaths.UNIT_STANDBY_UI_PATH);

    public static void SpecialMapOverWorldMap(bool withStandby)
    {
        // The order matters: with standby the player sees the standby screen, closes it to reach
        // the special map, and closes that to reach the world map.
        string[] maps = [PrefabPaths.MAPWORLD_QUEST_SCRIPT_PATH, PrefabPaths.MAPSPECIAL_QUEST_PATH];
        OpenChain(withStandby ? [.. maps, PrefabPaths.UNIT_STANDBY_UI_PATH] : maps);
    }

    public static void Teams() => Open(PrefabPaths.UNIT_UI_NEW_PATH);

    public static void Training() => Open(PrefabPaths.UNIT_COMPOSE_UI_PATH);

    public static void Evolution() => Open(PrefabPaths.UNIT_EVOLUTION_UI_PATH);

    public static void Awakening() => Open(PrefabPaths.UNIT_AWAKE_UI_PATH);

    public static void UnitIndex() => Open(PrefabPaths.UNIT_INDEX_PANEL_PATH);

    public static void MainUnitDetail()
    {
        // Without data for the main unit nothing opens. Otherwise the unit is handed over after
        // Open has returned the view.
        if (DataManage.GetInstance().GetUserUnitData(DataManage.Player.mainUnitId) is { } unit)
            (Open(PrefabPaths.UNIT_ATTRIBUTE_UI_PATE) as IUnitView)?.SetData(unit);
    }

    public static void Gacha(int? tab = null) => Open(PrefabPaths.GACHA_UI_PATH, tab);

    public static void Shop(int? tab = null) => Open(PrefabPaths.SHOP_PANEL_PATH, tab);

    public static void Exchange() => Open(PrefabPaths.PVP_SHOP_UI_PATH);

    public static void Missions() => Open(PrefabPaths.MISSION);

    public static void Presents() => Open(PrefabPaths.MYPAGE_PRESENT_BOX_PATH);

    public static void RankUp(int rank) => RankUpAnima.Open(rank);

    public static void Friends(int tab = 1) => Open(PrefabPaths.FRIEND_PANEL_PATH, tab);

    public static void Guild() => Open(PrefabPaths.GUILD_CONTROL_PATH);

    public static void Chat() => ChatControl.OpenWindow();

    public static void BattleModes() => Open(PrefabPaths.BATTLE_MODE_SELECT_UI_NEW_PATH);

    public static void ArenaLobbyOverBattleModes() =>
        OpenChain(PrefabPaths.BATTLE_MODE_SELECT_UI_NEW_PATH, PrefabPaths.ARENA_STANDBY_UI_PATH);

    public static void ArenaLobby() => Open(PrefabPaths.ARENA_STANDBY_UI_PATH);

    public static void DuelOrPairs() => Open(PrefabPaths.BATTLE_SELECT_PANEL);

    public static void Duel() =>
        OpenChain(PrefabPaths.BATTLE_MODE_SELECT_UI_NEW_PATH, PrefabPaths.BATTLE_SELECT_PANEL, PrefabPaths.BATTLE_SELECT_1VS1);

    public static bool MayChooseCamp =>
        DataManage.GetInstance().redWhiteData is not null && DataManage.Player.colour == EColourBattleType.UNKNOWN;

    /// <summary>
    /// A player who still has to choose a camp gets the choice; anyone else goes straight to the
    /// lobby.
    /// </summary>
    public static void Camps()
    {
        if (MayChooseCamp) Open(PrefabPaths.PVP_CAMP_SELECTED_UI_PATH);
        else PairLobby();
    }

    public static void PairLobby() => Open(PrefabPaths.PVP_2V2_STANDBY_UI_PATH);

    public static void PairLobbyOverBattleModes() =>
        OpenChain(PrefabPaths.BATTLE_MODE_SELECT_UI_NEW_PATH, PrefabPaths.PVP_2V2_STANDBY_UI_PATH);

    /// <summary>
    /// Shows which camp has won the last week of live matches. An event is posted when the player closes the result or, if the
    /// login has brought no result, at once.
    /// </summary>
    public static void SeasonReward()
    {
        if (DataManage.GetInstance().pvpRedWhiteRewardData is not null) Open(PrefabPaths.PVP_RW_END_REWARD_UI_PATH);
        else EngineEventManager.Post(EngineEventType.PVP_END_REWARD_COMPLETE_EVENT);
    }

    public static void StoryLog() => Open(PrefabPaths.STORY_LOG_PATH);

    public static void PlayRehearsalScene() => NovraManager.Instance.start(NovraNames.Start);

    public static void Tutorial() => TutorialViewController.Inst.ShowTutorialView().controller.DoTutorial();

    public static void Music() => Open(PrefabPaths.MUSIC_PANEL);

    public static void Settings() => Open(PrefabPaths.SETTING_PANEL_PATH);

    // What the number of a tab means is up to the opened screen. The gacha counts its tabs from 0, the friend screen from 1.
    private static GameView? Open(string path, int? tab = null) => InstantiateController.Open(path, view =>
    {
        // Null leaves the screen on its usual tab, while 0 is a real tab and is passed on. A
        // screen that isn't an ITabbedView ignores the number.
        if (tab is { } first) (view as ITabbedView)?.StartOnTab(first);
    });

    // Opens several screens above each other. The player sees only the last one, and comes to the one before by closing it.
    private static void OpenChain(params string[] paths)
    {
        var views = new List<GameView>();
        foreach (var path in paths)
        {
            // A screen that can't be created ends the chain. If the second of three fails, the
            // first opens alone and the third isn't tried; if the first fails, nothing opens.
            if (InstantiateController.Create(path) is not { } view) break;
            // The link must be set before the new view is added, or LastOrDefault would return
            // that view and link it to itself. For the first view there is nothing to link.
            views.LastOrDefault()?.nextGameView = view;
            views.Add(view);
        }

        // Only the first view is opened here; the others hang on it through nextGameView.
        views.FirstOrDefault()?.Open();
    }
}
