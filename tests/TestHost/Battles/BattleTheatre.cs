using Yorunami.Protocol;

namespace Yorunami.TestHost;

/// <summary>Sets up what a drawn battle needs from the rest of the game, without playing through start-up and download.</summary>
public static class BattleTheatre
{
    private const string Bundles = "AssetBundle";

    /// <summary>Gives the current host all content, the tables, a player who is logged in, and a canvas for the views.</summary>
    public static void Open()
    {
        var installed = FileManage.PathFormat(Bundles);
        Directory.CreateDirectory(Path.GetDirectoryName(installed)!);
        if (!Directory.Exists(installed))
            Directory.CreateSymbolicLink(installed, Path.Combine(ServedContent.Folder, ResourcePaths.ServerFolder, Bundles));
        ServedContent.Connect();
        ResoucesManage.Connect();
        BattleSetUp.LoadTables();
        SoundDto.GetInstance().Init(Resources.BuiltIn<TextAsset>("MasterCsvs/InitLoad/sound")!.Text);
        BattleSetUp.LogIn();
        DataManage.GetInstance().systemInfoData = new SystemInfoData();

        SceneConstant.canvas = new SceneObject("Canvas").Add<Canvas>();
        SceneConstant.routineHost = SceneConstant.canvas.Owner.Add<GameCoroutine>();
        SceneConstant.UIContainer = new SceneObject("UIContainer", SceneConstant.canvas.Owner);
        SceneConstant.UIContainer.Transform.FillParent();
    }

    public static HeadlessBattle Start(HeadlessHost host) => new(host, scene => scene.Add<DrawnStage>());
}
