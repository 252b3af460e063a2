using Yorunami.TestHost;

namespace Yorunami.Bench;

/// <summary>Plays a scene of the story in a window, at the place that has the most layers.</summary>
internal sealed class WindowScene
{
    private const string Label = "c6";

    private readonly RealTimeHost host;
    private readonly NovelPlayer player;

    public WindowScene(RealTimeHost host)
    {
        this.host = host;
        var warmUp = CodeWarmUp.Start(typeof(Client.ClientProgram).Assembly);
        BattleTheatre.Open();
        player = Resources.Find<Template>("Scenes/Story/Player")!.Copy().Get<NovelPlayer>()!;

        // In the game a scene is never the first thing with letters.
        new SceneObject("Caption", Client.SceneConstant.UIContainer).Add<Text>().Value = "…";
        host.Step();
        warmUp.Wait();
    }

    /// <summary>
    /// The profile in which scenes are played. In the gallery's profile there are a few bundles already, so the story's would
    /// never be linked there.
    /// </summary>
    public static string ProfileFolder => Windows.ProfileFolder("story");

    /// <summary>Opens the scene, and runs frames until its place has been drawn.</summary>
    public void Begin()
    {
        player.JumpTo(Label);
        while (player.screen.Alpha <= 0) host.Step();
    }

    public void ShowThreeFigures()
    {
        Draw("offstage", "homura", 0);
        Draw("キャラ左", "minamo", -300);
        Draw("キャラ右", "chirin", 300);

        void Draw(string layer, string name, int x) =>
            player.stage.characters.FindOrDefault(layer).Show(name, player.Library.Picture(name + "/body"), x);
    }
}
