using Yorunami.Engine;

namespace Yorunami.Game;

/// <summary>
/// The window that opens in place of the game when the game can't begin. It says why. Its methods return the
/// <see cref="ExitCode"/>.
/// </summary>
internal static class TroubleWindow
{
    /// <summary>
    /// The exit code of the process, also of a server whose settings can't be used. No <see cref="ServerTrouble"/> has this
    /// number.
    /// </summary>
    public const int ExitCode = 2;

    public static int Show(Exception error) =>
        Open(() => TroublePage.Show(ReasonOf(error), $"{error.Message}\n{error.InnerException?.Message}"));

    public static int ShowAlreadyOpen(string folder) =>
        Open(() => TroublePage.Show("ヨルナミは、別のウィンドウで開いています。\nそちらで続きを遊べます。", folder, heading: "もう開いています"));

    public static string ReasonOf(Exception error) => error switch
    {
        _ when FullDisk.IsReasonOf(error) => "パソコンの空き容量が足りません。\n空きをつくって、もう一度ためしてください。",
        DataFolderException => "保存フォルダーを使えません。\n場所と権限をたしかめてください。",
        _ => "設定を読めません。\n設定ファイルと、起動のときの指定をたしかめてください。",
    };

    private static int Open(Action showPage)
    {
        // There may be no profile, or another window writes its log there. So this log goes to a temporary folder.
        var folder = Path.Combine(Path.GetTempPath(), $"yorunami-{Path.GetRandomFileName()}");
        using (var host = new RealTimeHost(new HostOptions { ProfileFolder = folder }, new WindowOptions("ヨルナミ")))
        {
            showPage();
            host.Run();
        }

        // On a full disk, the log may have failed to create the folder.
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        return ExitCode;
    }
}
