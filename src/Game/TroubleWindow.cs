using Yorunami.Engine;

namespace Yorunami.Game;

/// <summary>All that is left of the game where its settings cannot be used: why, until the player closes it.</summary>
internal static class TroubleWindow
{
    public static int Show(Exception error)
    {
        var folder = Directory.CreateTempSubdirectory("yorunami-");
        using (var host = new WindowHost(new HostOptions { DataFolder = folder.FullName }, new WindowOptions("ヨルナミ")))
        {
            TroublePage.Show(ReasonOf(error), $"{error.Message}\n{error.InnerException?.Message}");
            host.Run();
        }

        folder.Delete(recursive: true);
        return 2;
    }

    private static string ReasonOf(Exception error) => error is DataFolderException
        ? "保存フォルダーをつくれません。\n場所と権限をたしかめてください。"
        : "設定を読めません。\n設定ファイルと、起動のときの指定をたしかめてください。";
}
