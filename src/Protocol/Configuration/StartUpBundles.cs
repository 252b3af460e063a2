namespace Yorunami.Protocol;

/// <summary>The bundles that the client fetches before anything else, without authorization.</summary>
public static class StartUpBundles
{
    public static IReadOnlyList<string> Keys { get; } =
    [
        "Game/StartUpUI", "Game/CommonUI", "Game/LoginUI", "Game/Icon_tips_006", "Game/common_bg", "Game/bg_startup",
        "Sound/08_Dialog", "Sound/07_Tap", "Sound/01_TOP_OPENING", "Sound/60_title", "Sound/15_Stamp",
    ];
}
