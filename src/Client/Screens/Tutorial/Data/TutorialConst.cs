namespace Yorunami.Client;

public static class TutorialConst
{
    /// <summary>The description of the first battle, as the server has sent it.</summary>
    public static string beforeBattleJSon { get; set; } = """{"battleResultData":[]}""";
}
