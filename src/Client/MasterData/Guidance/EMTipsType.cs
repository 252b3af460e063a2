namespace Yorunami.Client;

/// <summary>The occasion of a loading screen. A tip for <see cref="GAME_ALL"/> fits every occasion.</summary>
public enum EMTipsType
{
    GAME_ALL = 1,
    GAME_MYPAGE = 2,
    GAME_STORY = 3,
    GAME_ARENA = 4,
    GAME_PVP = 5,

    /// <summary>A dungeon.</summary>
    GAME_SP = 6,

    GAME_TUTORIAL_DOWNLOAD = 7,
    GAME_FIRST_ALL_DOWNLOAD = 8,
    GAME_UPDATE_DOWNLOAD = 9,
    GAME_SOUND_DOWNLOAD = 10,
    GAME_START_LOAD_DATA = 11,
}
