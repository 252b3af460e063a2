using Yorunami.TestHost;

namespace Yorunami.Bench;

/// <summary>The scene player in a window, with the place that has most layers.</summary>
internal sealed class WindowScene
{
    private const string Label = "c6";

    private readonly WindowHost host;
    private readonly NovelPlayer player;

    public WindowScene(WindowHost host)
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

    /// <summary>Not the gallery's: that holds a few bundles of its own, and the story's would never be linked into it.</summary>
    public static string ProfileFolder => Windows.ProfileFolder("story");

    /// <summary>From the call until the place has been drawn.</summary>
    public void Begin()
    {
        player.JumpTo(Label);
        while (player.screen.Alpha <= 0) host.Step();
    }

    public void ShowThreeFigures()
    {
        foreach (var (layer, name, x) in new[] { ("offstage", "homura", 0), ("キャラ左", "minamo", -300), ("キャラ右", "chirin", 300) })
            player.stage.characters.FindOrDefault(layer).Draw(name, player.Library.Picture(name + "/body"), x);
    }
}
