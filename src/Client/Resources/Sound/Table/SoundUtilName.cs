namespace Yorunami.Client;

/// <summary>The names of the cues that the code plays.</summary>
public static class SoundUtilName
{
    // Music
    public const string OPENING = "01_TOP_OPENING";
    public const string STORY01 = "02_STORY_MYPAGE";
    public const string BATTLE_MODE = "05_BATTLEMODE_MYPAGE";
    public const string MyPage = "my_page_bg";
    public const string shop = "-"; // The table has the shop's music under this name.
    public const string BATTLE = "04_BATTLE_2";
    public const string BATTLE_BOSS = "04_BATTLE_BOSS";
    public const string BATTLE_ARENA = "06_LIGHT-BATTLE_BATTLE";
    public const string WIN = "37_Win-1";
    public const string LOSE = "38_Lose-3";

    // Effects
    public const string GAME_LOG = "60_title"; // Played with the logo on the title screen.
    public const string STAMP = "_15_Stamp";
    public const string START = "_01_Start";
    public const string START_BATTLE_MODE = "_02_BattleStart";
    public const string TAP = "_07_Tap";
    public const string SELECT = "05_Select_0203";
    public const string CANCEL = "_06_cancel";
    public const string DIALOG = "_08_dialog";
    public const string SWIPE = "_14_Swipe";
    public const string COMBINATION_EFFECT_START_SOUND = "61_combinationstart";
}
